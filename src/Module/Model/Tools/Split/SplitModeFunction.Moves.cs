using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

public sealed partial class SplitModeFunction
{
    /// <summary>A touch beside the model turns it; one on a part takes the part.</summary>
    private void SplitModeBeginDraw(Vector3 position)
    {
        if (_modelView?.LookingCamera is not { } camera
            || !RaySpace.Nearest(camera.RayThrough(Flat(position)), out RayHit hit, layerMask: ModelMoves.LayersSeenBy(camera)))
        {
            return;
        }

        bool isPart = hit.Object.Tag != ModelMoves.Ground;
        AllowTurning(!isPart);
        if (!isPart || !Take(hit.Object))
        {
            return;
        }

        Place moved = target!.Place;
        depth = Vector3.Dot(moved.Position - camera.Place.Position, camera.Place.Forward);
        offset = moved.Position - camera.ToWorld(Flat(position), depth);
        lastMousePosition = position;
        ClickDownTime = World.Current.Clock.GameTime;
        lastPosition = moved.LocalPosition;
        Timers.registerOnetimeTimer(HoverTimer, TapSeconds, () => Hover(true));
    }

    private void SplitModeInMoving(Vector3 position, Vector3 way)
    {
        if (target.Alive() is { } moved && _modelView?.LookingCamera is { } camera)
        {
            moved.Place.Position = camera.ToWorld(Flat(position), depth) + offset;
        }
    }

    private void SplitModeEndDraw(Vector3 position)
    {
        Timers.cancelOnetimeTimer(HoverTimer);
        if (target.Alive() is not { } moved)
        {
            AllowTurning(true); // the touch was on something that is neither part nor ground
            return;
        }

        bool isTap = World.Current.Clock.GameTime - ClickDownTime < TapSeconds
            && Vector3.Distance(position, lastMousePosition) < TapPixels;
        if (isTap)
        {
            moved.Place.LocalPosition = lastPosition;
        }

        FinishMove();
        AllowTurning(true);
        TellSplitList();
    }

    /// <summary>The part stays where the finger has brought it, also when the mode ends before the finger is up.</summary>
    private void FinishMove()
    {
        Timers.cancelOnetimeTimer(HoverTimer);
        Hover(false);
        if (target.Alive() is { } moved && moved.Place.LocalPosition != lastPosition)
        {
            KeepMove(moved);
        }

        target = currentSelect = null;
    }

    /// <summary>The way of a group goes into its parts, so that each can be put back alone.</summary>
    private void KeepMove(SceneObject moved)
    {
        if (moved.Children.Count == 0)
        {
            Record(moved, lastPosition, moved.Place.LocalPosition);
            return;
        }

        Vector3 way = moved.Place.LocalPosition;
        moved.Place.LocalPosition = Vector3.Zero;
        foreach (SceneObject part in moved.Children)
        {
            Vector3 before = part.Place.LocalPosition;
            part.Place.LocalPosition = before + way;
            Record(part, before, before + way);
        }
    }

    private void PutBackTapped(Vector3 position)
    {
        if (_modelView?.FindClickModelByMousePosition(position) is { } tapped && Take(tapped))
        {
            foreach (SceneObject part in PartsOf(target!).Append(target!).Distinct())
            {
                if (PositionDic.TryGetValue(part, out Vector3 home) && part.Place.LocalPosition != home)
                {
                    Record(part, part.Place.LocalPosition, home);
                    part.Place.LocalPosition = home;
                }
            }

            target = currentSelect = null;
        }
    }

    private void PutAllBack()
    {
        IsSplitState = false;
        target.Alive()?.Place.LocalPosition = lastPosition; // a reset leaves no step behind
        SetSplitModeActive(false);
        SetDoubleClickRecoveryActive(false);
        foreach (SceneObject part in needRecoveryList.Where(part => !part.IsGone))
        {
            part.Place.LocalPosition = PositionDic.GetValueOrDefault(part, part.Place.LocalPosition);
        }

        needRecoveryList.Clear();
        TellSplitList();
    }

    /// <summary>Chooses what is moved, and remembers where it belongs; false for what is no part.</summary>
    private bool Take(SceneObject touched)
    {
        if (touched.Get<Model>() is not { } part)
        {
            return false;
        }

        bool isAlone = part.isIndependent || touched.Parent?.Get<TemplateData>() is not null;
        currentSelect = touched;
        target = isAlone ? touched : touched.Parent!;
        foreach (SceneObject moved in PartsOf(target))
        {
            PositionDic.TryAdd(moved, moved.Place.LocalPosition);
            if (!needRecoveryList.Contains(moved))
            {
                needRecoveryList.Add(moved);
            }
        }

        return true;
    }

    private static IEnumerable<SceneObject> PartsOf(SceneObject moved) => moved.Children.Count == 0 ? [moved] : moved.Children;

    private static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    private void Hover(bool isOver)
    {
        if (currentSelect.Alive() is { } part)
        {
            _modelView?.SetModelCusorOver(part.Name, isOver);
        }
    }

    private void Record(SceneObject part, Vector3 before, Vector3 after) => SendMessageInModelView(
        FunctionID.Record, SceneMessageCMD.RecordOneEvent,
        new EventRecord(Id, "SplitModelBackString", new SplitBackEvent(part, before, after)));

    private void TellSplitList() => SendMessageInModelView(
        FunctionID.All_Exclude_Myself, SceneMessageCMD.SplitModeList,
        needRecoveryList.Select(part => part.Alive()?.Get<Model>()).OfType<Model>().ToList());
}
