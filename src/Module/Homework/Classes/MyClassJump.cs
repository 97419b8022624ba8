namespace Kelto.Module.ClassModule;

/// <summary>Opens the homework pages for a work of a class or for a template.</summary>
public sealed class MyClassJump : SingletonBase<MyClassJump>
{
    private const string HomeWork = "HWEX001";

    /// <param name="jobId">The work.</param>
    /// <param name="classId">The class to which it was published.</param>
    /// <param name="JobMode">"1" test, "2" practice, "3" wrong questions, "4" learning by heart.</param>
    public void ChooseHomeWorkMode(string jobId, string classId, string JobMode)
    {
        HomeWorkDefined.GetInstance().AskForWork(jobId, classId, JobMode);
        Open();
    }

    public void JobTemplateClick(string templateId)
    {
        if (templateId.Length > 0)
        {
            HomeWorkDefined.GetInstance().AskForTemplate(templateId);
            Open();
        }
    }

    private static void Open() => EngineMessageManager.Instance.changeSubmodel(HomeWork, AddScentType.Overlay, PPTRkeyMode.CopyPTT);
}
