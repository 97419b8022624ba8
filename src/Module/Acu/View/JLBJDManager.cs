using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The landmarks of the body from which points are measured.</summary>
public class JLBJDManager(AcuViewCore core, ACUData data) : BodyMarkManager(core, [.. data.acuBJD])
{
    public const string JLBJClickString = "JLBJClick";

    public SceneObject[] BJDlist => data.acuBJD;

    public string SelectBJD => Selected;

    protected override string ClickRecord => JLBJClickString;

    protected override KeltoSelectType Kind => KeltoSelectType.BJD;

    protected override SceneMessageCMD Chosen => SceneMessageCMD.AcuBJDSelect;

    public void JLBZClick(string name) => Click(name);

    /// <summary>Only one lights up at a time.</summary>
    public override void Select(string name)
    {
        if (name == SelectBJD || !Array.Exists(BJDlist, mark => mark.Name == name))
        {
            return;
        }

        if (SelectBJD.Length > 0)
        {
            UnSelect(SelectBJD);
        }

        base.Select(name);
    }

    public override void UnSelect(string name)
    {
        base.UnSelect(name);
        if (name == SelectBJD)
        {
            Selected = "";
        }
    }

    protected override IEnumerable<SceneObject> ShownMarks(int side) => side switch
    {
        -1 => data.l_acuBjd.Concat(data.m_acuBJD),
        1 => data.r_acuBJD.Concat(data.m_acuBJD),
        0 => data.acuBJD,
        _ => [],
    };
}
