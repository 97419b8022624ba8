/*
 * Spreads the active parts of a model around a centre and gathers them again with timed moves.
 * SaveDataForBooM records the resting pose, and BoomAll starts either direction from there.
 * Spreading halves the node's scale, then hangs the parts under temporary group objects and moves
 * those; gathering moves the groups home, gives the parts back to their parents and restores the
 * pose. The lists of groups, starts and moved parts are filled by a spread and emptied by the
 * gathering after it.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Spreading the parts from their middle and gathering them again.</summary>
public partial class SubAnatomyModelView
{
    private const float StepSeconds = 0.5f;
    private const float Spread = 0.4f;

    private readonly List<MovedPart> movedParts = [];
    private bool isMovingParts;

    /// <summary>The pose to which the view returns, as the fit to the screen left it.</summary>
    public Vector3 startScale { get; private set; } = Vector3.One;

    public Vector3 startFirstPosition { get; private set; }

    public Vector3 startSecondPosition { get; private set; }

    /// <summary>One object for each part, or group of pieces, that was moved.</summary>
    public List<SceneObject> emptyGames { get; } = [];

    /// <summary>Where each of them began.</summary>
    public Dictionary<string, SceneObject> gameStarts { get; } = [];

    /// <summary>The parts are spread.</summary>
    public bool isBoomFlag { get; private set; }

    /// <summary>
    /// Call it before the first spread and only while the parts are gathered: once spread, the node
    /// has half its scale, and that would become the pose to return to.
    /// </summary>
    public void SaveDataForBooM()
    {
        startScale = Node.LocalScale;
        startFirstPosition = Node.LocalPosition;
        startSecondPosition = PartsPlace.LocalPosition;
    }

    /// <summary>Spreads the parts, or gathers them; while they move, and where it is done already, nothing happens.</summary>
    public void BoomAll(bool back)
    {
        // With the parts gathered, BoomAll(true) compares true with false and returns;
        // BoomAll(false) goes on.
        if (isMovingParts || back != isBoomFlag)
        {
            return;
        }

        // Changes as the movement starts, so it tells the state being moved to, not the one
        // reached.
        isBoomFlag = !back;
        isMovingParts = true;
        if (back)
        {
            Gather();
            return;
        }

        Node.LocalScale = startScale;
        Node.LocalPosition = startFirstPosition;
        PartsPlace.LocalPosition = startSecondPosition;
        var moves = new TweenSequence(PartsPlace);
        // Scaling fills the first half second. Its end adds the group moves to this same sequence
        // at 0.5 s, so they run until 1 s.
        moves.Append(StepSeconds, () => ScaleNode(startScale / 2).Then(() => MoveApart(moves)))
            .Then(() => isMovingParts = false);
    }

    private void MoveApart(TweenSequence moves)
    {
        // All parts join their groups before any move is made, so a group gets one move however
        // many pieces it holds.
        foreach (Model part in CurrentModelData.Values.Where(part => !part.IsGone && part.isActive).ToArray())
        {
            JoinGroup(part);
        }

        Vector3 centre = Vector3.Transform(boomCenter + PartsPlace.LocalPosition, Node.Rotation);
        foreach (SceneObject group in emptyGames)
        {
            Vector3 from = group.Place.Position;
            // Distances between groups grow by 1 + 0.4 × scale: at scale 1, two groups 1 apart end
            // 1.4 apart.
            Vector3 to = from + centre + (Spread * startScale.X * (from - centre));
            moves.Insert(StepSeconds, StepSeconds, () => Tween.Move(group.Place, to, StepSeconds));
        }
    }

    /// <summary>Pieces of one structure move together.</summary>
    private void JoinGroup(Model part)
    {
        // An independent part gets a group of its own. Other pieces share one under their parent's
        // name, placed where the first of them lies.
        string name = part.isIndependent ? part.Object.Name : part.parentModelName;
        SceneObject? group = part.isIndependent ? null : emptyGames.Find(known => known.Name == name);
        if (group is null)
        {
            SceneObject parts = ModelOperatorHandle!.modelParent;
            group = new SceneObject(name, parts);
            group.Place.Position =
                Vector3.Transform(GetModelPosition(part.Object.Name) + PartsPlace.LocalPosition, Node.Rotation);
            // Has the same parent as the group, so its local position still marks the way home if
            // the model is turned meanwhile.
            var start = new SceneObject("Start_" + name, parts);
            start.Place.LocalPosition = group.Place.LocalPosition;
            emptyGames.Add(group);
            gameStarts[start.Name] = start;
        }

        // Must come before the change of parent, which would replace both values noted here.
        movedParts.Add(new MovedPart(part, part.Object.Parent, part.Place.LocalValues));
        part.Object.SetParent(group);
    }

    private void Gather()
    {
        var moves = new TweenSequence(PartsPlace);
        foreach (SceneObject group in emptyGames)
        {
            Vector3 start = gameStarts["Start_" + group.Name].Place.LocalPosition;
            moves.Insert(0, StepSeconds, () => Tween.MoveLocal(group.Place, start, StepSeconds));
        }

        // The parts go back under their own parents before the node grows, and new calls stay
        // blocked until this second half second is over.
        moves.Then(() =>
        {
            PutPartsBack();
            new TweenSequence(PartsPlace)
                .Insert(0, StepSeconds, () => ScaleNode(startScale))
                .Insert(0, StepSeconds, () => Tween.Vector(
                    PartsPlace, () => Node.LocalPosition, startFirstPosition, StepSeconds, to => Node.LocalPosition = to))
                .Then(() =>
                {
                    isMovingParts = false;
                    PartsPlace.LocalPosition = startSecondPosition;
                });
        });
    }

    /// <summary>These moves belong to the parts: a camera move that ends the node's own ones must not leave them half apart.</summary>
    private Tween ScaleNode(Vector3 to) =>
        Tween.Vector(PartsPlace, () => Node.LocalScale, to, StepSeconds, scale => Node.LocalScale = scale);

    private void PutPartsBack()
    {
        foreach (MovedPart moved in movedParts.Where(moved => !moved.Part.IsGone))
        {
            // The parent comes first because the stored values are relative to it; they overwrite
            // the place, so keeping the world place would be pointless.
            moved.Part.Object.SetParent(moved.Parent, keepWorldPlace: false);
            moved.Part.Place.LocalValues = moved.Place;
        }

        emptyGames.ForEach(group => group.Destroy());
        gameStarts.Values.ToList().ForEach(start => start.Destroy());
        movedParts.Clear();
        // If old groups stayed listed, the next spread would find them by name and hang pieces
        // under destroyed objects.
        emptyGames.Clear();
        gameStarts.Clear();
    }

    private sealed record MovedPart(Model Part, SceneObject? Parent, PlaceValues Place);
}
