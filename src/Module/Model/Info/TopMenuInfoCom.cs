using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What the top information bar shows.</summary>
public enum TopInfoType
{
    simple,
    bg,
    all,
}

/// <summary>The bar at the top of a model scene: a title and a line of information.</summary>
public sealed class TopMenuInfoCom : UiComponent
{
    private UiObject? titleInfo;
    private UiObject? messageInfo;

    public static TopMenuInfoCom? GetOneInstance() =>
        UiPackage.Create("CommonPackage", "TopMenuInfo") as TopMenuInfoCom;

    public void SetTypeChange(int type) => this.SetControllerIndex("TypeChange", type);

    public int GetTypeChange() => GetController("TypeChange")?.SelectedIndex ?? 0;

    public void RefrashTitle(string text)
    {
        Write(titleInfo, text);
        SetTypeChange((int)TopInfoType.simple);
    }

    public void RefrashInfo(string text)
    {
        Write(messageInfo, text);
        SetTypeChange((int)(string.IsNullOrEmpty(titleInfo?.Text) ? TopInfoType.bg : TopInfoType.all));
    }

    public void RefrashUI(string text, int type)
    {
        SetTypeChange(type);
        if (type != (int)TopInfoType.all)
        {
            Write(type == (int)TopInfoType.bg ? messageInfo : titleInfo, text);
        }
    }

    public void RefrashPosition()
    {
        SetPosition(((Parent ?? UiRoot.Current).Width - Width) * 0.5f, 0);
        kelto_log.kelto_write_log($"{X},{Y}");
    }

    public void RelationChange(UiObject target) => TieTo(target, UiTie.TopMiddle);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        titleInfo = GetChild("title");
        messageInfo = GetChild("BGTitle");
    }

    private static void Write(UiObject? target, string text)
    {
        if (target is not null)
        {
            target.Text = text;
        }
    }
}
