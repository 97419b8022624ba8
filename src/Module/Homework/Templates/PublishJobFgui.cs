/*
 * Shows the publication page and carries what the user enters there to a PublishJobFguiFunction.
 * OnUpdate asks that model for changes; the model answers by calling UpdateView here with flags,
 * and the page hands them to its cells, which write anew only what is flagged. PublishParamCell
 * puts a content component in place of its placeholder and takes over its height, so a longer
 * class list makes its field taller and the page then places the questions below. Input goes the
 * other way: the pickers and the name input call the model's setters, and the changes the setters
 * flag come back with a later update.
 */
using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The fields of a publication, and the questions below them.</summary>
[CustomGComponent("PublishJob", "publishJob")]
public sealed class PublishJobFgui : GPanel<PublishJobFguiFunction>, IPublishJobView
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiComponent _navigation = null!;

    [BindingPath]
    private readonly PublishParamCell _templateCell = null!;

    [BindingPath]
    private readonly PublishParamCell _jobNameCell = null!;

    [BindingPath]
    private readonly PublishParamCell _classCell = null!;

    [BindingPath]
    private readonly PublishParamCell _timeCell = null!;

    [BindingPath]
    private readonly QuestionPartial _questionCell = null!;

    /// <summary>
    /// Space between the end time field and the questions.
    /// </summary>
    private const float Gap = 24;
    /// <summary>
    /// The contents of the four fields and then the questions; empty until ConstructFromResource
    /// has filled it.
    /// </summary>
    private IPublishJobView[] cells = [];

    public void UpdateView(PublishJobFguiFunction model, EnumPublishJobDirty dirty)
    {
        // The cells come first because the class list may change its height here, and
        // PlaceQuestions below reads the position and height that result.
        foreach (IPublishJobView cell in cells)
        {
            cell.UpdateView(model, dirty);
        }

        // A class given from outside can't be exchanged: without touch the cell doesn't open the
        // class picker.
        _classCell.IsTouchable = !model.LockPublishClass;
        PlaceQuestions();
    }

    /// <summary>Below the fields, which grow with the number of classes.</summary>
    private void PlaceQuestions()
    {
        // With the time field at 600 and 120 high, the questions start at 600 + 120 + 24 = 744; on
        // a page 1600 high, 856 remain for them. Y must be set first, as the height is reckoned
        // from it.
        _questionCell.Y = _timeCell.Y + _timeCell.Height + Gap;
        _questionCell.Height = Height - _questionCell.Y;
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        // SetContent returns the component it created, so the list holds the contents and not the
        // cells around them. The question part has no placeholder to replace and stands in the
        // list itself.
        cells =
        [
            _templateCell.SetContent("ui://PublishJob/comp_dropdown"), _jobNameCell.SetContent("ui://PublishJob/comp_input"),
            _classCell.SetContent("ui://PublishJob/comp_list"), _timeCell.SetContent("ui://PublishJob/comp_endtime"), _questionCell,
        ];
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _navigation.On("back", () => BindingFunction.GoBack());
        _navigation.On("click", () => BindingFunction.Publish());
        // Both pickers are asynchronous; their tasks go to Guard.Follow, as a click handler can't
        // await them.
        _classCell.OnClick.Set(() => Guard.Follow(this, ChooseClasses(BindingFunction)));
        _timeCell.OnClick.Set(() => Guard.Follow(this, ChooseTime(BindingFunction)));
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The model calls back this page's UpdateView, and only if something is flagged, so a
        // frame without changes costs no layout.
        if (DataB is PublishJobFguiFunction model)
        {
            model.UpdateView(this);
        }
    }

    /// <summary>
    /// A picker left without a choice gives null; the classes chosen before then stay.
    /// </summary>
    private static async Task ChooseClasses(PublishJobFguiFunction model)
    {
        if (await ClassPickerFguiScene.Create(model.PublishClassData) is { } classes)
        {
            model.SetPublishClass(classes);
        }
        else
        {
            kelto_log.kelto_write_log("取消班级选择操作");
        }
    }

    private static async Task ChooseTime(PublishJobFguiFunction model)
    {
        // The picker opens at the time already chosen, or a week from now if there is none.
        string picked = await TimePickerScene.BuildAsync(model.ChosenEnd ?? DateTime.Now.AddDays(7));
        // Text that is no date, an empty one included, leaves the end time as it was. A time that
        // parses can still be refused by SetEndTime.
        if (DateTime.TryParse(picked, CultureInfo.InvariantCulture, out DateTime time))
        {
            model.SetEndTime(time);
        }
    }
}

/// <summary>A field of the page; it is as high as what stands in it.</summary>
[CustomGComponent("PublishJob", "cell")]
public sealed class PublishParamCell : CustomGLabel
{
    [BindingPath]
    private readonly UiObject placeholder = null!;

    /// <summary>
    /// Creates the component at the url in place of the placeholder and returns it for the page's
    /// updates. Its class must implement IPublishJobView, or the cast at the end throws. It works
    /// once per cell, since the placeholder is disposed of.
    /// </summary>
    public IPublishJobView SetContent(string url)
    {
        UiObject content = UiPackage.Create(url)!;
        content.Position = placeholder.Position;
        content.Width = Width;
        // Inserted while the placeholder is still there to give its index, so the content keeps
        // the same place in the drawing order.
        AddChildAt(content, GetChildIndex(placeholder));
        RemoveChild(placeholder, dispose: true);
        // Width goes from the cell to the content, height from the content to the cell. This line
        // sets the height at the start; the handler below follows later changes.
        Height = content.Height;
        content.TieTo(this, UiTie.Width);
        content.OnSizeChanged.Add(() => Height = content.Height);
        return (IPublishJobView)content;
    }
}

/// <summary>A value with a hint that stands there while it is empty.</summary>
public abstract class CellContent : CustomGLabel, IPublishJobView
{
    [BindingPath]
    private readonly UiObject title = null!;

    [BindingPath("text")]
    protected readonly UiObject value = null!;

    protected string Value
    {
        get => value.Text ?? "";
        set
        {
            this.value.Text = value;
            // The hint is seen only while the text is empty. Setting the text elsewhere than
            // through this property would leave the hint as it was.
            title.IsVisible = value.Length == 0;
        }
    }

    public abstract void UpdateView(PublishJobFguiFunction model, EnumPublishJobDirty dirty);
}

[CustomGComponent("PublishJob", "comp_input")]
public sealed class JobNameInput : CellContent
{
    private PublishJobFguiFunction? model;

    public override void UpdateView(PublishJobFguiFunction model, EnumPublishJobDirty dirty)
    {
        // Kept whatever the flags say, because the change handler needs the model when the user
        // types.
        this.model = model;
        if (dirty.HasFlag(EnumPublishJobDirty.JobName))
        {
            Value = model.JobName;
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        ((UiInput)value).OnChanged.Add(() =>
        {
            // Typing changes the text without passing through the setter; writing it back to
            // itself brings the hint up to date.
            Value = Value;
            model?.JobName = Value;
        });
    }
}

[CustomGComponent("PublishJob", "comp_endtime")]
public sealed class EndTime : CellContent
{
    public override void UpdateView(PublishJobFguiFunction model, EnumPublishJobDirty dirty)
    {
        if (dirty.HasFlag(EnumPublishJobDirty.EndTime))
        {
            // The model gives an empty text while no time is chosen, so the hint shows until then.
            Value = model.EndTime;
        }
    }
}

/// <summary>The chosen classes, one below the other.</summary>
[CustomGComponent("PublishJob", "comp_list")]
public sealed class PublishClass : CustomGComponent, IPublishJobView
{
    /// <summary>Three and a half rows: one sees that the list goes on.</summary>
    private const float Highest = 468;

    [BindingPath]
    private readonly UiList list = null!;

    public void UpdateView(PublishJobFguiFunction model, EnumPublishJobDirty dirty)
    {
        if (!dirty.HasFlag(EnumPublishJobDirty.PublishClass))
        {
            return;
        }

        // A copy, so the renderer and the row count below work from the same names even if the
        // model gets other classes before the next update.
        string[] names = [.. model.PublishClassNames];
        list.ItemRenderer = (index, row) =>
        {
            ((UiComponent)row).Write("text", names.Length > 0 ? names[index] : "");
            ((UiComponent)row).Show("title", names.Length == 0);
            ((UiComponent)row).SetControllerIndex("locked", model.LockPublishClass ? 1 : 0);
        };
        // With no class there is still one row, which shows the hint and an empty text; three
        // classes give three rows without the hint. The renderer checks for this case, as index 0
        // would lie outside an empty array.
        list.ItemCount = Math.Max(1, names.Length);
        list.FitHeight(Highest);
        // Sets off the size handler from SetContent, which makes the surrounding cell as high as
        // the list.
        Height = list.Height;
    }
}
