using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The proportional measures of the body by which points are found.</summary>
public class GDFCManager(AcuViewCore core, List<SceneObject> all, List<SceneObject> left, List<SceneObject> right, List<SceneObject> middle)
    : BodyMarkManager(core, all)
{
    public const string GDFCClickString = "GDFCClick";

    public List<SceneObject> GDlist { get; } = all;

    public string SelectGD => Selected;

    protected override string ClickRecord => GDFCClickString;

    protected override KeltoSelectType Kind => KeltoSelectType.GDFC;

    protected override SceneMessageCMD Chosen => SceneMessageCMD.GDFCSelect;

    public void GDClick(string name) => Click(name);

    protected override IEnumerable<SceneObject> ShownMarks(int side) => side switch
    {
        -1 => left.Concat(middle),
        1 => right.Concat(middle),
        0 => GDlist,
        _ => [],
    };
}
