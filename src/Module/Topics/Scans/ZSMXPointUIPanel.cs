/*
 * Copies one icon per mark, places the copies over the model on screen and keeps track of the
 * selected one. Show passes the points to Init, which makes the icons; messages also arrive
 * through Init and change their states. RefreshPoint, called per frame, then moves the visible
 * icons and switches off those that the model covers. A tap selects an icon, moves the centre of
 * rotation to its mark and tells the list in the scene. UIPosList, lastSelect and seen are shared
 * by all these steps, and a change of state must clear seen.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Numbered icons over the marks of a scanned model. They follow it and hide behind it; a tapped one becomes its centre of rotation.</summary>
public sealed class ZSMXPointUIPanel : BasePanel, ITurningPanel
{
    private const int NumberLength = 3;

    private SceneObject copyAssembly = null!;
    private AnatomyModelView? _anatomyModelView;
    private List<SceneObject> pointList = [];
    private List<ZSMXUIPointData> UIPosList = [];
    private List<MultiStyleListSecondaryData>? multiStyleLists;
    private ZSMXUIPointData? lastSelect;
    /// <summary>
    /// What the icons were last placed for. Setting it to default makes the next RefreshPoint place
    /// them again although nothing has moved.
    /// </summary>
    private (int Node, int Eye, Vector3 Framing, Vector4 Port) seen;

    /// <summary>With a single view field its marks are there from the start.</summary>
    private bool IsShownAtFirst =>
        (multiStyleLists ??= ZSMXDefined.Instance.GetMultiStyleListByNounNo(_anatomyModelView?._kevrNoun?.nounNo ?? "")).Count == 1;

    public override void BaseAwake()
    {
        base.BaseAwake();
        copyAssembly = Object.Find("parent")!;
    }

    public void Show(BaseModelView view, List<SceneObject> points) => Init(new object?[] { view, points }, false);

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        // The length tells the two uses apart: two elements bring the points, three bring a
        // message, whose para may be null. If the first element is not an AnatomyModelView,
        // neither case applies and only RefreshUI runs.
        switch (data)
        {
            case object?[] and [AnatomyModelView view, List<SceneObject> points]:
                (_anatomyModelView, pointList) = (view, points);
                MakeIcons();
                break;
            case object?[] and [AnatomyModelView view, SceneMessageCMD cmd, var para]:
                _anatomyModelView = view;
                ReceiveMessage(cmd, para);
                break;
        }

        RefreshUI();
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.Reset:
                SetAllPointUIState(IsShownAtFirst);
                UnselectOld();
                break;
            case SceneMessageCMD.ZSMXDisplayPointsOnShiYe:
                ShowNamed(para as List<string>);
                break;
            case SceneMessageCMD.ZSMXSetAllPointUIState when para is bool isShown:
                SetAllPointUIState(isShown);
                break;
            case SceneMessageCMD.ZSMXISOPoint:
                ShowAlone(para as string);
                break;
            case SceneMessageCMD.ZSMXClickPointUI:
                MarkInMenu(para as string);
                ShowAlone(para as string);
                break;
        }
    }

    /// <summary>
    /// Takes over from a panel of the same type; another type makes the cast throw. Both panels
    /// build their icons from the same list, so Zip pairs them by position. The selection is copied
    /// without OnClickActive, so no new centre of rotation is sent.
    /// </summary>
    public void GoOnFrom(BasePanel before, BaseModelView view)
    {
        var same = (ZSMXPointUIPanel)before;
        Show(view, same.pointList);
        foreach ((ZSMXUIPointData icon, ZSMXUIPointData old) in UIPosList.Zip(same.UIPosList))
        {
            icon.Become(old.pointState);
            icon.Button.HasSelectedLook = old.Button.HasSelectedLook;
            lastSelect = old == same.lastSelect ? icon : lastSelect;
        }
    }

    /// <summary>Places the icons again when the model, the camera or the room for them has changed.</summary>
    public void RefreshPoint()
    {
        if (Camera.Main is not { } camera || _anatomyModelView?.ModelOperatorHandle is not { } handle || UIPosList.Count == 0)
        {
            return;
        }

        var now = (handle.modelParent.Place.Version, camera.Place.Version, camera.Framing, camera.PixelRectangle);
        if (now == seen)
        {
            return;
        }

        seen = now;
        // Hidden icons are skipped and keep an old position, which is why Become has to clear seen
        // when it shows them.
        foreach (ZSMXUIPointData icon in UIPosList.Where(icon => icon.pointState != ZSMXUIPointState.Hide))
        {
            icon.Rect.AnchoredPosition = GetScreenPosition(icon.mark, camera);
            icon.point.IsOn = !IsCovered(icon.mark, camera);
        }
    }

    private static bool IsCovered(SceneObject mark, Camera camera)
    {
        // The ray runs from the mark to the camera and ends there, so only something between the
        // two counts as cover, not what lies behind the camera.
        Vector3 way = camera.Place.Position - mark.Place.Position;
        return RaySpace.Nearest(
            new Ray(mark.Place.Position, Vector3.Normalize(way)), out _, way.Length(), ModelMoves.LayersSeenBy(camera));
    }

    /// <summary>
    /// Keeps the digits among the last three characters: "ShiYe_01" gives "_01" and then "01",
    /// while "mark1234" gives "234". A shorter name is used whole.
    /// </summary>
    private static string NumberOf(string name) => string.Concat(name[^Math.Min(NumberLength, name.Length)..].Where(char.IsAsciiDigit));

    private Vector2 GetScreenPosition(SceneObject target, Camera camera)
    {
        // The copies hang under the parent of the pattern, so positions must be in that parent's
        // space. If the conversion fails, the icon goes to zero.
        CanvasRect ground = copyAssembly.Get<CanvasRect>()!.ParentRect!;
        return ground.TryGetLocalPoint(camera.ToScreen(target.Place.Position).AsVector2(), _uiCanvas?.Viewer, out Vector2 at) ? at : default;
    }

    private void MakeIcons()
    {
        // The old copies are destroyed before the list is replaced, since nothing else here refers
        // to them.
        UIPosList.ForEach(icon => icon.point.Destroy());
        UIPosList = [.. pointList.Select(MakeIcon)];
        (seen, lastSelect) = (default, null);
    }

    private ZSMXUIPointData MakeIcon(SceneObject mark)
    {
        SceneObject copy = copyAssembly.Copy(copyAssembly.Parent!);
        copy.Name = copy.Children[0].Name = mark.Name;
        var icon = new ZSMXUIPointData(copy, mark);
        copy.Children[0].Get<CanvasPart>()!.Text = NumberOf(mark.Name);
        icon.Button.Button.OnClick.Set(() =>
        {
            // A tap leaves the other icons visible, unlike ShowAlone, which hides them.
            Select(icon);
            MarkInMenu(mark.Name);
        });
        icon.Become(IsShownAtFirst ? ZSMXUIPointState.Display : ZSMXUIPointState.Hide);
        return icon;
    }

    private void MarkInMenu(string? name)
    {
        // An unknown name sends nothing, so the list keeps its state.
        if (name is not null && ZSMXMarkInfoDefined.Instance.GetMarkInfoByName(name) is { } row)
        {
            _anatomyModelView?.SendMessageInScene(FunctionID.ScanModel, SceneMessageCMD.MultiListUIRefresh, row);
        }
    }

    private void Select(ZSMXUIPointData icon)
    {
        UnselectOld();
        OnClickActive(icon, true);
    }

    private void UnselectOld()
    {
        if (lastSelect is { } old)
        {
            // This order matters: OnClickActive sets lastSelect even when it switches an icon off,
            // so it has to be cleared afterwards.
            OnClickActive(old, false);
            lastSelect = null;
        }
    }

    private void OnClickActive(ZSMXUIPointData icon, bool active)
    {
        // Null gives up the mark as centre of rotation. Choosing another icon thus sends null
        // first and then the new mark.
        _anatomyModelView?.SendMessageInModelView(
            FunctionID.ZSMXPointFunction, FunctionID.Rotation, SceneMessageCMD.ChangeRotationCenter, active ? icon.mark : null);
        icon.Button.HasSelectedLook = active;
        lastSelect = icon;
    }

    private void ShowNamed(List<string>? names)
    {
        // Runs before the check, so a null list still drops the selection but leaves each icon's
        // state. An empty list hides them all.
        UnselectOld();
        if (names is null)
        {
            kelto_log.error_log("ZSMXDisplayPointsOnShiYe传参错误！！！！！！！！！！！！");
            return;
        }

        Become(icon => names.Contains(icon.mark.Name) ? ZSMXUIPointState.Display : ZSMXUIPointState.Hide);
    }

    private void ShowAlone(string? name)
    {
        UnselectOld();
        if (string.IsNullOrEmpty(name))
        {
            kelto_log.error_log("ZSMXISOPoint传参错误！！！！！！！！！！！！");
            return;
        }

        Become(icon => icon.mark.Name == name ? ZSMXUIPointState.ISO : ZSMXUIPointState.Hide);
        // Without a matching icon all are hidden by now and nothing is selected.
        if (UIPosList.Find(icon => icon.mark.Name == name) is { } chosen)
        {
            OnClickActive(chosen, true);
        }
    }

    private void SetAllPointUIState(bool isShown) => Become(_ => isShown ? ZSMXUIPointState.Display : ZSMXUIPointState.Hide);

    private void Become(Func<ZSMXUIPointData, ZSMXUIPointState> state)
    {
        UIPosList.ForEach(icon => icon.Become(state(icon)));
        seen = default;
    }
}
