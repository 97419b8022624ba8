using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The handle. Its upper left corner is the tip that points.</summary>
public sealed class CursorUIDrag : Component, ICanvasDrag
{
    /// <summary>So much of the screen's edge the tip doesn't reach, less the handle's own size.</summary>
    private const float EdgeDistance = 200;

    /// <summary>From the middle to where the tip may still go; on a wide screen to the free room beside the body.</summary>
    private const float ToEdge = 428;
    private const float ToWideEdge = 560;

    private Vector2 m_offset;
    private Vector2? home;

    public AnatomyModelView? anatomyModelView { get; set; }

    private CanvasRect m_rt => Object.Get<CanvasRect>()!;

    private Vector2 Tip => new(m_rt.Corners[1].X, m_rt.Corners[1].Y);

    /// <summary>It begins at the right, not in the middle.</summary>
    public bool IsAtEdge
    {
        get;
        set
        {
            if (value != field)
            {
                float way = Object.IsWide() ? ToWideEdge : ToEdge;
                home = (home ?? m_rt.AnchoredPosition) + new Vector2(value ? way : -way, 0);
                m_rt.AnchoredPosition = home.Value;
            }

            field = value;
        }
    }

    public void DragBegan(CanvasPointer pointer)
    {
        anatomyModelView?.Scene.SendMessageInScene(
            FunctionID.CursorMode, FunctionID.All_Exclude_Myself, SceneMessageCMD.XiaoRenRotation, false, false);
        m_offset = Tip - pointer.Start;
        Dragged(pointer);
    }

    public void Dragged(CanvasPointer pointer)
    {
        MoveTo(pointer.Position + m_offset);
        Tell(SceneMessageCMD.CursorPreSelect);
        ShowName(anatomyModelView is null ? OlderPart()?.PartName ?? "" : anatomyModelView.CursorOverModel);
    }

    public void DragEnded(CanvasPointer pointer)
    {
        MoveTo(pointer.Position + m_offset);
        Tell(SceneMessageCMD.CursorSelected);
        ShowName("");
        if (anatomyModelView is null)
        {
            ModelClickController.instance?.modelSelect(new Vector3(Tip, 0));
        }
    }

    /// <summary>In portrait the handle comes back where a thumb finds it.</summary>
    protected override void SwitchedOn()
    {
        home ??= m_rt.AnchoredPosition;
        if (!Object.IsWide())
        {
            m_rt.AnchoredPosition = home.Value;
        }

        ShowName("");
        Tell(SceneMessageCMD.CursorReset);
    }

    /// <summary>The older pages have no view that hears of the handle.</summary>
    private Model? OlderPart() => ModelClickController.instance?.findClickModel(new Vector3(Tip, 0))?.Get<Model>();

    /// <summary>The part under the aim says what it is.</summary>
    private void ShowName(string part)
    {
        if (Object.Find("Name") is not { } label)
        {
            return;
        }

        string name = part.Length == 0
            ? ""
            : SubmodelDefined.GetInstance().GetDefByName(anatomyModelView?.GetModelNameNoPrefix(part) ?? part)?.sm_ch_name ?? "";
        label.IsOn = name.Length > 0;
        label.Find("Text")?.Get<CanvasText>()?.Text = name;
    }

    private void MoveTo(Vector2 tip)
    {
        Vector2 size = m_rt.Corners[2].AsVector2() - m_rt.Corners[0].AsVector2();
        var within = new Vector2(
            Clamp(tip.X, EdgeDistance - size.X, World.Screen.Width - EdgeDistance),
            Clamp(tip.Y, EdgeDistance, World.Screen.Height + size.Y - EdgeDistance));
        Place.Position += new Vector3(within - Tip, 0);
    }

    /// <summary>A screen smaller than its edges leaves the handle free.</summary>
    private static float Clamp(float value, float least, float most) => least < most ? Math.Clamp(value, least, most) : value;

    private void Tell(SceneMessageCMD command) => anatomyModelView?.SendMessageInModelView(
        FunctionID.CursorMode, FunctionID.All_Exclude_Myself, command, new Vector3(Tip, 0));
}
