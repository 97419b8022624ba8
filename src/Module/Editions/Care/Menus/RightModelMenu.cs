using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The systems of the body in large print; a word stands on each step.</summary>
public sealed class RightModelMenu(BaseModelView view, FunctionID fid, bool active)
    : RightMenu3D(view, fid, active, MenuType.noLayer, MenuLayout.Default), IAddSwitchPanel
{
    private UIGcomponentAgent? page;

    protected override string SubBtnURL_V => $"ui://{CareMenuPage.Package}/SubItem";

    public UiObject AddSwitchPanel() => CareMenuPage.ShowSwitch(page!.TargetPanel);

    protected override bool IsRowIn(bool isHorizontal) => false;

    protected override UIGcomponentAgent CreatePage(bool isHorizontal) => page = CareMenuPage.Create(this, "RightModelMenu", isHorizontal);
}
