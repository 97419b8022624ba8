using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Shows the chosen option and, when opened, a list of all of them made from a template, with a ground behind it
/// that closes the list. Another click closes it too.
/// </summary>
public partial class UIDropdown : CanvasControl, ICanvasClick, ICanvasAnswer
{
    private CanvasText? m_CaptionText;
    private CanvasImage? m_CaptionImage;
    private int m_Value;
    [NotCopied]
    private List<OptionData> m_Options = [];

    /// <summary>Choosing an option closes the list.</summary>
    public bool isClickHide { get; set; } = true;

    /// <summary>A touch beside the list closes it.</summary>
    public bool isShowBlocker { get; set; } = true;

    [field: NotCopied]
    public bool isShow { get; private set; }

    /// <summary>Called after every click on the drop-down.</summary>
    [field: NotCopied]
    public Action? onPointerClick { get; set; }

    /// <summary>Called with true once the list is open and with false on every closing.</summary>
    [field: NotCopied]
    public Action<bool>? onShow { get; set; }

    [field: NotCopied]
    public Listeners<int> onValueChanged { get; } = new();

    /// <summary>Seconds in which the list appears and goes.</summary>
    public float alphaFadeSpeed { get; set; } = 0.15f;

    public List<OptionData> options
    {
        get => m_Options;
        set
        {
            m_Options = value;
            RefreshShownValue();
        }
    }

    public CanvasText? captionText
    {
        get => m_CaptionText;
        set
        {
            m_CaptionText = value;
            RefreshShownValue();
        }
    }

    public CanvasImage? captionImage
    {
        get => m_CaptionImage;
        set
        {
            m_CaptionImage = value;
            RefreshShownValue();
        }
    }

    /// <summary>The number of the chosen option. -1 means none, and tells nobody.</summary>
    public int value
    {
        get => m_Value;
        set => Set(value, true);
    }

    public static T GetOrAddComponent<T>(SceneObject thing)
        where T : Component, new() => thing.GetOrAdd<T>();

    public void SetValueWithoutNotify(int input) => Set(input, false);

    public void AddOptions(List<OptionData> more)
    {
        m_Options.AddRange(more);
        RefreshShownValue();
    }

    public void AddOptions(List<string> more) => AddOptions([.. more.Select(text => new OptionData(text))]);

    public void AddOptions(List<Picture> more) => AddOptions([.. more.Select(image => new OptionData(image))]);

    public void ClearOptions()
    {
        m_Options.Clear();
        m_Value = 0;
        RefreshShownValue();
    }

    /// <summary>Shows the chosen option, or the nearest one there is.</summary>
    public void RefreshShownValue()
    {
        OptionData? shown = m_Options.Count > 0 ? m_Options[Math.Clamp(m_Value, 0, m_Options.Count - 1)] : null;
        if (m_CaptionText is not null)
        {
            m_CaptionText.Text = shown?.text ?? "";
        }

        ShowPicture(m_CaptionImage, shown?.image);
    }

    public void Clicked(CanvasPointer pointer)
    {
        if (isShow)
        {
            Hide();
        }
        else
        {
            Show();
        }

        onPointerClick?.Invoke();
    }

    public void Submitted() => Show();

    /// <summary>The key that closes an open list does nothing else, such as leaving the page.</summary>
    public void Cancelled()
    {
        if (isShow)
        {
            World.Input.Take(Key.Escape);
        }

        Hide();
    }

    protected override void Created()
    {
        ShowPicture(m_CaptionImage, m_CaptionImage?.Picture);
        if (template.Alive() is { } pattern)
        {
            pattern.Object.IsOn = false;
        }
    }

    protected override void Started() => RefreshShownValue();

    private static void ShowPicture(CanvasImage? target, Picture? picture)
    {
        if (target is not null)
        {
            target.Picture = picture;
            target.IsOn = picture is not null;
        }
    }

    private void Set(int wanted, bool sendCallback)
    {
        if (wanted == m_Value || m_Options.Count == 0)
        {
            return;
        }

        if (wanted < 0 || wanted > m_Items.Count)
        {
            m_Value = wanted; // beyond what is shown: only kept
            return;
        }

        m_Value = Math.Clamp(wanted, 0, m_Options.Count - 1);
        RefreshShownValue();
        MarkShown(wanted);
        if (sendCallback)
        {
            onValueChanged.Call(m_Value);
        }
    }

    /// <summary>Keeps the marks of an open list in step with the value.</summary>
    private void MarkShown(int chosen)
    {
        for (int i = 0; i < m_Items.Count; i++)
        {
            if (i != chosen && m_Items[i].Toggle is { Value: true } other)
            {
                other.SetSilently(false);
            }
        }

        if (chosen < m_Items.Count && m_Items[chosen].Toggle is { Value: false } now)
        {
            now.Value = true;
        }
    }

    public sealed class OptionData
    {
        public OptionData()
        {
        }

        public OptionData(string? text) => this.text = text;

        public OptionData(Picture? image) => this.image = image;

        public OptionData(string? text, Picture? image)
        {
            this.text = text;
            this.image = image;
        }

        public string? text { get; set; }

        public Picture? image { get; set; }
    }

    /// <summary>One option in the open list.</summary>
    public sealed class DropdownItem : Component, ICanvasHover, ICanvasAnswer
    {
        public CanvasText? text { get; set; }

        public CanvasImage? image { get; set; }

        public CanvasToggle? Toggle { get; set; }

        public CanvasRect rectTransform => Object.GetOrAdd<CanvasRect>();

        public void Entered(CanvasPointer pointer) => CanvasEvents.Installed.Selected = Object;

        public void Cancelled() => Object.GetAbove<UIDropdown>()?.Cancelled();
    }
}
