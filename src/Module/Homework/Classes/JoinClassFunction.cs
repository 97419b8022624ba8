using System.Text.Json.Nodes;

namespace Kelto.Module.ClassModule;

/// <summary>The form with which one joins a class; it waits hidden over the list of classes.</summary>
public sealed class JoinClassFunction(BaseKeltoScene scene)
    : PageFunction(scene, ClassPageFunction.Package, "JoinClass", FunctionID.JoinClassFunction)
{
    public JsonObject joinClassData { get; private set; } = [];

    public bool IsShown => _uiAgent?.Active == true;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        UiDisplay(false);
        Scene.TakeBackKeyWhile(nameof(JoinClassFunction), () => IsShown, Hide);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.ActiveView && MyClassDefined.Instance.ScanCodeClassData is { } found)
        {
            joinClassData = found;
            UiDisplay(true);
            (Page as JoinClassFgui)?.ShowClass(found);
        }
    }

    /// <summary>Closes the form without joining.</summary>
    public void Hide()
    {
        MyClassDefined.Instance.ScanCodeJoinClassSucess = null;
        UiDisplay(false);
    }

    /// <summary>The list of classes learns of it also when the user has closed the form meanwhile, or scanned another class.</summary>
    public void Join(JsonObject form)
    {
        JsonObject asked = joinClassData;
        Action? then = MyClassDefined.Instance.ScanCodeJoinClassSucess;
        MyClassDefined.Instance.JoinClass(form, () =>
        {
            if (joinClassData == asked && !Page.IsDisposed)
            {
                Hide();
            }

            then?.Invoke();
        });
    }

    public void GotoChooseSchool() => SchoolSearchScene.Build();
}
