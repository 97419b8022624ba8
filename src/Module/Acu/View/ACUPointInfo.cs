/*
 * Keeps the state of one acupoint and applies it to its spheres, its plate and its needles, which
 * all hang on the parent control. SetStatus is the way in: it keeps count of the lines that show
 * the point and calls Show, Hide or HighLight. HighLight also notes the needles that
 * MoveFromToZhen later slides in, so a point must have been chosen before its needle can move.
 * From then on core.isCut keeps Show and Hide from switching needles off, until it is cleared.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>One acupoint in a view. It stays to be seen as long as any meridian shows it.</summary>
public class ACUPointInfo
{
    /// <summary>A needle comes from this far outside, in the template's metres.</summary>
    private const float NeedleWay = 0.2f;

    /// <summary>In a picture that is 2 high.</summary>
    private const float ShortestNeedle = 0.045f;

    private readonly AcuViewCore core;

    /// <summary>Where each needle rests in its parent's space; taken once, since an animation may start while another runs.</summary>
    private readonly Dictionary<SceneObject, Vector3> rests = [];

    /// <summary>
    /// Throws if the sphere has no parent with an acuParentCtrl. The parent control must be set
    /// before SetStatus, which works on it. SetStatus also reads the virtual KeepsNeedles, before
    /// the constructor body of a derived class has run.
    /// </summary>
    public ACUPointInfo(AcuViewCore core, SceneObject theQiu, ACUStatus status)
    {
        this.core = core;
        this.theQiu = theQiu;
        parentCtrl = theQiu.Parent?.Get<acuParentCtrl>() ?? throw new InvalidDataException($"{theQiu.Name} stands in no acupoint");
        SetStatus(status, ACULineManager.NoLine, AcuLineOutlineState.None);
    }

    public SceneObject theQiu { get; }

    public ACUStatus status { get; private set; }

    /// <summary>It lies on the meridian proper.</summary>
    public bool IsJingxue { get; private set; }

    /// <summary>The ids of the lines that show it.</summary>
    public List<int> ShowLines { get; } = [];

    public string ChineseName { get; set; } = "";

    public acuParentCtrl parentCtrl { get; }

    /// <summary>The spheres that lit up last.</summary>
    public List<SceneObject> qiulist { get; private set; } = [];

    /// <summary>
    /// Empty until the point is first highlighted, and then a copy of the parent's needles.
    /// </summary>
    public List<SceneObject> zhenlist { get; private set; } = [];

    /// <summary>
    /// World positions where the needles come to rest, in the order of zhenlist, renewed at each
    /// slide.
    /// </summary>
    public Vector3[] CurrentPosition { get; private set; } = [];

    /// <summary>Needles stay as they are while a view shows how one goes in.</summary>
    protected virtual bool KeepsNeedles => core.isCut;

    public void SetStatus(ACUStatus now, int lineId, AcuLineOutlineState outline)
    {
        switch (now)
        {
            case ACUStatus.Selelct:
                // ShowLines isn't touched by a choice, so the lines that showed the point before
                // still count after it is let go.
                HighLight(outline);
                break;
            case ACUStatus.Show:
                // Each id is entered once, so a single Remove is enough later. With NoLine the
                // point lights up without being held by a line.
                if (lineId != ACULineManager.NoLine && !ShowLines.Contains(lineId))
                {
                    ShowLines.Add(lineId);
                }

                Show(outline);
                break;
            case ACUStatus.Hide:
                if (lineId == ACULineManager.NoLine)
                {
                    ShowLines.Clear();
                }

                ShowLines.Remove(lineId);
                if (ShowLines.Count == 0)
                {
                    Hide(outline);
                }

                break;
        }

        status = now;
    }

    public void Show(AcuLineOutlineState outline)
    {
        if (parentCtrl.pai is { } plate)
        {
            plate.IsOn = true;
            plate.Get<ModelBtoHigh>()?.BecomeNormal();
        }

        Material? look = IsJingxue ? core.LineManager.blueSphere : core.LineManager.yellowSphere;
        foreach (SceneObject ball in parentCtrl.qiu)
        {
            PutOn(ball, look);
            ModelBtoHigh? marks = ball.Get<ModelBtoHigh>();
            marks?.BecomeNormal();
            SetRim(marks, outline);
            ball.IsOn = true;
        }

        // This is how a point that was chosen loses its needles when it goes back to Show.
        HideNeedles();
    }

    public void Hide(AcuLineOutlineState outline)
    {
        parentCtrl.pai?.IsOn = false;
        foreach (SceneObject ball in parentCtrl.qiu)
        {
            ball.IsOn = false;
            SetRim(ball.Get<ModelBtoHigh>(), outline);
        }

        HideNeedles();
    }

    public void HighLight(AcuLineOutlineState outline)
    {
        if (parentCtrl.pai is { } plate)
        {
            plate.IsOn = true;
            plate.Get<ModelBtoHigh>()?.BecomeHight();
        }

        foreach (SceneObject ball in parentCtrl.qiu)
        {
            PutOn(ball, core.LineManager.selectSphere);
            ModelBtoHigh? marks = ball.Get<ModelBtoHigh>();
            marks?.BecomeHight();
            SetRim(marks, outline);
            ball.IsOn = true;
        }

        // Gives this sphere as the centre of rotation, where a change of line sends null.
        core.Tell(FunctionID.Rotation, SceneMessageCMD.ChangeRotationCenter, theQiu);
        foreach (SceneObject needle in parentCtrl.zhen)
        {
            needle.IsOn = true;
        }

        qiulist = [.. parentCtrl.qiu];
        zhenlist = [.. parentCtrl.zhen];
    }

    /// <summary>
    /// Only stores the mark; the colour follows at the next Show.
    /// </summary>
    public void SetIsJingxue(bool isOnMeridian) => IsJingxue = isOnMeridian;

    /// <summary>A needle is long enough on the screen to be followed.</summary>
    public bool IsNeedleSeen => Camera.Main is { } camera && parentCtrl.zhen.SelectMany(needle => needle.AllBelow<MeshRenderer>(alsoOff: true)).Any(needle =>
    {
        // The width is multiplied by the aspect to compare it with the height in the same unit. A
        // scaled width of 0.03 at 16:9 gives about 0.053, which passes 0.045, while in a square
        // picture it stays 0.03 and fails. The limit is 2.25% of the picture's height, about 24 of
        // 1080 pixels.
        Vector2 size = PictureArea.Around(camera, needle.WorldBox.Corners, Matrix4x4.Identity).Size * camera.Framing.Z;
        return MathF.Max(size.X * camera.Aspect, size.Y) > ShortestNeedle;
    });

    /// <summary>The needles slide into the body, each along itself. Pages take no touches meanwhile.</summary>
    public virtual void MoveFromToZhen()
    {
        // Set before the slide, so that a change of status meanwhile doesn't switch the needles
        // off.
        core.isCut = true;
        core.CurrentCutPointName = parentCtrl.Object.Name;
        SlideNeedlesIn();
    }

    protected void SlideNeedlesIn()
    {
        // Leaves before touches are turned off, so a point without noted needles doesn't block the
        // pages.
        if (zhenlist.Count == 0)
        {
            return;
        }

        SceneManagement.instance.getCurrentScene()?.UiManager.SetFguiTouchEnable(false);
        CurrentPosition = new Vector3[zhenlist.Count];
        for (int i = 0; i < zhenlist.Count; i++)
        {
            SceneObject needle = zhenlist[i];
            // A running animation is stopped and the needle put back to its rest first; otherwise
            // a second start would take a place halfway as the goal.
            core.View.StopTargetAnim(needle);
            needle.Place.LocalPosition = RestOf(needle);
            Vector3 rest = CurrentPosition[i] = needle.Place.Position;
            // The start lies outside along the needle's own axis, and the scale turns template
            // metres into world units: at a uniform scale of 2 the needle starts 0.4 away.
            needle.Place.Position = rest + (needle.Place.Up * NeedleWay * needle.Place.Scale);
            core.View.ChangeTargetAnim(needle, rest, false);
        }

        core.View.SendMessageInScene(FunctionID.AcuQiuRightMenu, SceneMessageCMD.AcuInAnim, null);
    }

    private static void PutOn(SceneObject ball, Material? look)
    {
        // The material is null as long as the line manager has no template data; the sphere then
        // keeps the one it has.
        if (look is not null && ball.Get<MeshRenderer>() is { } renderer && renderer.Material != look)
        {
            renderer.Material = look;
        }
    }

    private static void SetRim(ModelBtoHigh? marks, AcuLineOutlineState outline)
    {
        if (outline == AcuLineOutlineState.OutLine)
        {
            marks?.BecomeOutlineHigh();
        }
        else
        {
            marks?.BecomeOutLineNormal();
        }
    }

    internal void HideNeedles()
    {
        // Whoever wants the needles gone after a slide has to clear core.isCut first, as
        // DrawNeedleOut does, or nothing happens here.
        if (!KeepsNeedles)
        {
            parentCtrl.zhen.ForEach(needle => needle.IsOn = false);
        }
    }

    /// <summary>
    /// The first call stores the present local position, so the needle must be at rest then. Local
    /// space keeps the value right when the parent moves.
    /// </summary>
    private Vector3 RestOf(SceneObject needle) => rests.TryGetValue(needle, out Vector3 rest) ? rest : rests[needle] = needle.Place.LocalPosition;
}
