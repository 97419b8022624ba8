/*
 * Lets the administrators of a class be chosen from its members, with the present ones given as
 * defaultChooses. Confirm compares the new choice with these, sends the removals and then the
 * additions, and finishes the pick with true, which BuildAsync's caller awaits.
 */
namespace Kelto.Module.ClassModule;

/// <summary>Chooses the administrators of a class; true once the server has taken the choice.</summary>
public sealed class ClassAdminEditScene(string title, string[] defaultChooses) : PickScene<bool>(nameof(ClassAdminEditScene))
{
    public static Task<bool> BuildAsync(string title, string[] defaultChooses) => new ClassAdminEditScene(title, defaultChooses).Pick();

    protected override BaseSceneFunction MakePage() => new ClassAdminEditFunction(this, defaultChooses) { TopTitleStr = title };
}

public sealed class ClassAdminEditFunction(ClassAdminEditScene scene, string[] chosen)
    : MemberListFunction(scene, "ClassAdminEdit", FunctionID.ClassAdminEditFunction)
{
    private const int Most = 3;

    public override string[] defaultChooses => chosen;

    /// <summary>
    /// Up to three pass, none included. A fourth is refused with a message.
    /// </summary>
    public override bool Allows(int count)
    {
        if (count > Most)
        {
            HttpTool.ToastMsg("管理员最多3人");
        }

        return count <= Most;
    }

    /// <summary>Those who lose the office go first, so that there are never too many.</summary>
    public override void Confirm(string[] ids)
    {
        // Only differences are sent. With a, b and c in office and b, c and d chosen, d is added
        // and a removed.
        string[] added = [.. ids.Except(chosen)];
        string[] removed = [.. chosen.Except(ids)];
        kelto_log.kelto_write_log($"新增管理员数量{added.Length}");
        kelto_log.kelto_write_log($"移除管理员数量{removed.Length}");
        string classId = ChosenRows.IdOf(ClassInfo);
        // The additions wait for the callback of the removals, and the pick finishes after both.
        // Both calls are made even when their list is empty.
        MyClassDefined.Instance.RemoveClassAdmin(classId, removed, _ =>
            MyClassDefined.Instance.AddClassAdmin(classId, added, _ => scene.Finish(true)));
    }
}

[CustomGComponent(ClassPageFunction.Package, "ClassAdminEdit")]
public sealed class ClassAdminEditFgui : MemberListPage<ClassAdminEditFunction>;
