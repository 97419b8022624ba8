/*
 * Shows one joint's name and icon and opens its view on a tap; _info must be set before Init fills
 * in the name and requests the icon.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A joint in the list; a tap opens its older ultrasound view.</summary>
public sealed class JGCSItem : Component
{
    private bool isAsked;

    public JGCSDefinition? _info { get; set; }

    private SceneObject Black => Object.Find("Black")!;

    public void Init()
    {
        Object.Find("Text")!.Get<CanvasText>()!.Text = _info?.nounName ?? "";
        if (!isAsked && _info is { iconUrl.Length: > 0 } joint)
        {
            isAsked = true;
            HttpHelper.LoadImageByHttp(Object.Find("RawImage")!.Get<CanvasImage>()!, joint.iconUrl, LoadComplete);
        }
    }

    public void LoadComplete(bool isok)
    {
        // A failed load clears the flag, so the next Init asks again; while loading and after
        // success it stays set and no second request goes out.
        isAsked = isok;
        // The answer can arrive after the item has gone.
        if (!IsGone)
        {
            Black.IsOn = isok;
        }
    }

    public void OnClicked()
    {
        if (_info is { } joint)
        {
            UIManager.HideModule(JGCSControler.Instance.JGCSPanel, true);
            EngineMessageManager.SendMessageToRn(FrameWorkMessage.ShowProgress, "");
            EngineMessageManager.Instance.OpenInOlderFramework(joint.nounNo);
        }
    }

    protected override void Created() => Object.GetOrAdd<CanvasButton>().OnClick.Set(OnClicked);
}
