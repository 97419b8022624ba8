using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>What a menu button shows and stands for.</summary>
public sealed class ButtonMenuItemData
{
    public ButtonMenuItemData(Dictionary<string, object?> data)
        : this(data["sm_ch_name"]?.ToString() ?? "", data["img_url"]?.ToString() ?? "")
    {
    }

    public ButtonMenuItemData(string textStr, string imageUrl = "", string content = "")
    {
        text_str = textStr;
        iamge_url = imageUrl;
        Content = content;
    }

    public string text_str { get; set; }

    public string iamge_url { get; set; }

    public string Content { get; set; }
}

/// <summary>A menu button with a caption and a picture that is fetched when it is first needed.</summary>
public sealed class ButtonMenuItemUI : Component
{
    private Action? ClickAction;

    public CanvasText? show_label { get; set; }

    public CanvasImage? this_image { get; set; }

    /// <summary>The mark on videos.</summary>
    public CanvasImage? play_image { get; set; }

    public CanvasButton? ClickBtn { get; set; }

    public ButtonMenuItemData? m_Data { get; private set; }

    /// <summary>The address of the picture that is shown or on its way.</summary>
    public string Url { get; private set; } = "";

    public void InitData(ButtonMenuItemData data, Action? fun)
    {
        m_Data = data;
        ClickAction = fun;
        if (show_label is not null)
        {
            show_label.Text = data.text_str;
        }
    }

    public void InitData(ButtonMenuItemData data, Action? fun, bool video_play)
    {
        InitData(data, fun);
        if (play_image is not null)
        {
            play_image.Object.IsOn = video_play;
        }
    }

    /// <summary>Fetches the picture, once: an opaque one has arrived.</summary>
    public void SetSprite()
    {
        if (this_image is null || this_image.Colour.A == 1 || m_Data is null)
        {
            return;
        }

        Url = m_Data.iamge_url;
        UnEnableStartRoutine.Instance?.StartRoutine_Customize(Url, picture =>
        {
            if (this_image.Alive() is { } image)
            {
                image.Texture = picture;
                image.Colour = Colour.White;
            }
        });
    }

    public void OnClick() => ClickAction?.Invoke();

    protected override void Created() => ClickBtn?.OnClick.Add(OnClick);
}
