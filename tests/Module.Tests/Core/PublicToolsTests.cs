/*
 * Tries the small helpers of PublicTools, mostly as pairs of an expected and a given value in one
 * table. Separate tests cover the centring of a model and the helpers that work on files, since
 * those need a scene or a folder prepared first. Each test makes its own World and disposes it at
 * the end.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public sealed class PublicToolsTests
{
    /// <summary>The helpers that no page covers; vectors, versions and prefixes have tables of their own.</summary>
    [Fact]
    public void Small_helpers_give_what_their_callers_rely_on()
    {
        using var world = new World();
        // A whole second, so the time survives being written as text and read back. The
        // differences in the table count full units without sign: 90 seconds back give 90, 90
        // seconds on give 1 minute, 59 minutes give 0 hours and 23 hours give 0 days.
        var noon = new DateTime(2026, 12, 23, 12, 0, 0);
        var page = new UiComponent();
        var button = new UiText();
        // Makes page the father of button; the table also expects that an element is not its own
        // father.
        page.AddChild(button);
        (object? Expected, object? Given)[] cases =
        [
            (new Vector2(1, -2), PublicTools.Str2Vector2("(1, -2)")),
            (Vector2.Zero, PublicTools.Str2Vector2("one, two")),
            ("(1.50,-2.00)", PublicTools.Vector22Str(new Vector3(1.5f, -2, 9), "f2")),
            (noon, PublicTools.StringToDataTime(PublicTools.DataTimeToString(noon))),
            ((90, 1, 0, 0), (PublicTools.GetSubSeconds(noon, noon.AddSeconds(-90)), PublicTools.GetSubMinutes(noon, noon.AddSeconds(90)),
                PublicTools.GetSubHours(noon, noon.AddMinutes(59)), PublicTools.GetSubDays(noon, noon.AddHours(23)))),
            (true, PublicTools.ListStringEqual(["a", "b"], ["b", "a"])),
            (false, PublicTools.ListStringEqual(["a", "b"], ["a"])),
            ("{a:-1,b:-1}", PublicTools.ListStringToSubModelList(["a", "b"])),
            (0, PublicTools.ReturnSplitArray("", ',').Count),
            (true, PublicTools.isNoLowerTargetVersion("2.3.0", "2.2.9")),
            (false, PublicTools.isNoLowerTargetVersion("2.2.9", "2.3.0")),
            ("#FF8000", PublicTools.Color2Color32(PublicTools.Color322Color("#FF8000"))),
            ((0, 1, 2, 3), (PublicTools.UndoRedoValue(false, false), PublicTools.UndoRedoValue(true, false),
                PublicTools.UndoRedoValue(false, true), PublicTools.UndoRedoValue(true, true))),
            ((true, false, true), (PublicTools.GetUndoSelected(1), PublicTools.GetRedoSelected(1), PublicTools.GetRedoSelected(3))),
            ("part", PublicTools.GetModelNameWithNoPrefixInScene("Am_X_part", "X_,Y_")),
            ("X_part", PublicTools.GetModelNameWithNoPrefixInScene("X_part", "(0.0, 0.0, 0.0)")), // a turn, no prefixes
            ((true, false), (PublicTools.IsSceneObjectFather(page, button), PublicTools.IsSceneObjectFather(page, page))),
        ];
        // The given values were worked out while the table was built, so a helper that throws ends
        // the test before any pair is compared. In the undo and redo rows the number is a sum, 1
        // for undo and 2 for redo: 3 selects both, and 1 leaves redo unselected.
        Assert.All(cases, each => Assert.Equal(each.Expected, each.Given));
    }

    [Fact]
    public void Parts_come_to_the_middle_and_keep_their_distance()
    {
        using var world = new World();
        SceneObject root = ModelStage.MakeTemplate(null, ("A", new Vector3(4, 0, 0)), ("B", new Vector3(6, 0, 0)));
        // At scale 2 the parts stand at 8 and 12, four apart. The expected -1 and 1 are two apart,
        // the distance at scale 1, so the call must undo the scale as well as move the middle to
        // 0.
        root.Place.LocalScale = new Vector3(2);
        PublicTools.fitModel(root, isChangeScale: true, isChangePostaion: true, isChangeRotation: false, isOverTurn: false);
        // Rounded to three places so that small float errors do not count.
        Assert.Equal([-1, 1], root.Children.Select(part => MathF.Round(part.Place.Position.X, 3)));
    }

    [Fact]
    public void Folders_and_records_are_copied_whole()
    {
        using var world = new World();
        string from = Path.Combine(world.Folders.Writable, "from"), to = Path.Combine(world.Folders.Writable, "to");
        Directory.CreateDirectory(Path.Combine(from, "below"));
        // The target exists and gets a file of its own below, so that clearDestination has
        // something to remove.
        Directory.CreateDirectory(to);
        File.WriteAllText(Path.Combine(from, "below", "a.txt"), "ab\nc\nde");
        File.WriteAllText(Path.Combine(to, "old.txt"), "");
        PublicTools.CopyDir(from, to, clearDestination: true);
        // LoadFileText leaves out the line "c", which has a single character, and keeps the two
        // longer ones.
        Assert.Equal(["ab", "de"], PublicTools.LoadFileText(Path.Combine(to, "below", "a.txt")));
        Assert.False(File.Exists(Path.Combine(to, "old.txt")));

        string file = Path.Combine(to, "record.xml");
        PublicTools.SaveObject(file, new vector3(new Vector3(1, 2, 3)));
        // The record passes through the file and then through DeepCopy, so y is 2 only if both
        // keep the fields.
        Assert.Equal(2, PublicTools.DeepCopy(PublicTools.Deserialize<vector3>(file)).y);
        Assert.Throws<IOException>(() => PublicTools.SaveObject(file, new vector3(default))); // nothing is written over
    }
}
