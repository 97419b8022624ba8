using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

public enum templateBtnType
{
    choose,
    release,
    delete,
}

/// <summary>A template or work in a list, with a button of its own or, while some are chosen, a tick.</summary>
[CustomGComponent(ClassPageFunction.Package, "WorkLibBtnItem")]
public sealed class WorkLibBtnItem : CustomGButton
{
    [BindingPath]
    private readonly UiButton _release = null!;

    [BindingPath]
    private readonly UiButton _delete = null!;

    [BindingPath]
    private readonly UiText _courceName = null!;

    [BindingPath]
    private readonly UiText _total = null!;

    [BindingPath]
    private readonly UiController _choose = null!;

    [BindingPath]
    private readonly UiController _deleteOrRelease = null!;

    public Action? ReleaseClick { get; set; }

    public Action? DeleteClick { get; set; }

    /// <summary>Whether a tap on the row opens what it stands for.</summary>
    public bool isCanBtnClick { get; private set; }

    public void Show(string name, string questions, templateBtnType type)
    {
        (_courceName.Text, _total.Text) = (name, $"总计：{questions}题");
        SetMode(type);
    }

    public void SetMode(templateBtnType type)
    {
        isCanBtnClick = type != templateBtnType.choose;
        _choose.SelectedIndex = isCanBtnClick ? 0 : 1;
        if (isCanBtnClick)
        {
            _deleteOrRelease.SelectedIndex = type == templateBtnType.release ? 1 : 0;
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _release.OnClick.Set(click => Run(click, ReleaseClick));
        _delete.OnClick.Set(click => Run(click, DeleteClick));
    }

    /// <summary>The row must not open as well.</summary>
    private static void Run(UiEventContext click, Action? action)
    {
        click.StopPropagation();
        action?.Invoke();
    }
}
