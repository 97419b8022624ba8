/*
 * One class serves two resources, the ordinary row and the larger first one, so both need children
 * with these names. BodyScoreFgui chooses the resource by position and fills either through the
 * same properties.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A report in the list; the newest one has a larger form.</summary>
[CustomGComponent("KFBodyScorePage", "appraiseitem")]
[CustomGComponent("KFBodyScorePage", "NewestReport")]
public sealed class Appraiseitem : CustomGComponent
{
    [BindingPath]
    private readonly UiObject _title = null!;

    [BindingPath]
    private readonly UiObject _time = null!;

    [BindingPath]
    private readonly UiObject _name = null!;

    [BindingPath]
    private readonly UiObject _icon = null!;

    [BindingPath]
    private readonly UiObject _viewBtn = null!;

    /// <summary>Opens the report.</summary>
    public UiObject viewBtn => _viewBtn;

    /// <summary>
    /// A missing text is read as an empty string, so readers of these properties needn't check for
    /// null.
    /// </summary>
    public string title { get => _title.Text ?? ""; set => _title.Text = value; }

    public string time { get => _time.Text ?? ""; set => _time.Text = value; }

    public string name { get => _name.Text ?? ""; set => _name.Text = value; }

    public string icon { get => _icon.Icon ?? ""; set => _icon.Icon = value; }
}
