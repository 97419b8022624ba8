/*
 * Checks how steps are recorded, undone and redone. Two Owner functions and a RecordFunction share
 * one view; Do turns a letter into a message to the record function, which sends a step back to
 * the owner named in it. The owners write down what they hear, "-" for undone and "+" for redone,
 * and the tests compare these lists, so both the order and the number of messages count.
 */
namespace Kelto.Module.Tests;

public sealed class RecordTests : IDisposable
{
    private readonly ModelStage stage = new();
    private readonly AnatomyModelView view;
    private readonly Owner rotation;
    private readonly Owner pen;

    public RecordTests()
    {
        view = stage.RunView(("A", default));
        rotation = Start(new Owner(view, FunctionID.Rotation));
        pen = Start(new Owner(view, FunctionID.TeachPen));
        Start(new RecordFunction(view, FunctionID.Record, true, true));
    }

    /// <summary>"a" records a step, "u" undoes, "r" redoes; capitals are steps that go with the next one.</summary>
    [Theory]
    [InlineData("a b c u u d u u u", "-c -b -d -a", 2)]
    [InlineData("a u r u", "-a +a -a", 2)]
    [InlineData("T c u r", "-c -T +T +c", 1)]
    [InlineData("a T U c u u", "-c -U -T", 3)]
    [InlineData("u r", "", 0)]
    public void StepsGoBackInPairsAndInOrder(string steps, string expected, int buttons)
    {
        foreach (string step in steps.Split(' '))
        {
            Do(step, FunctionID.Rotation);
        }

        // The number tells which ways are open at the end: 0 none, 1 undo, 2 redo, 3 both. In "a b
        // c u u d u u u" the new step d drops the undone b and c, the next two undos take back d
        // and a, and the last finds nothing, leaving 2. In "a T U c u u" the first undo takes c
        // with U and the second takes T, so a remains and the number is 3.
        Assert.Equal((expected, buttons), (string.Join(' ', rotation.Heard), rotation.Buttons));
    }

    [Fact]
    public void StrokesHaveAStackOfTheirOwn()
    {
        Do("a", FunctionID.Rotation);
        foreach (string stroke in (string[])["1", "2", "3", "u", "u", "4"])
        {
            Do(stroke, FunctionID.TeachPen);
        }

        // Strokes 3 and 2 are undone, and stroke 4 then makes their return impossible, so the pen
        // is told to clear them, in the order in which they were undone.
        Assert.Equal("-3 -2 gone:3,2", string.Join(' ', pen.Heard));
        // After the pens close, undo works on the ordinary steps again and finds "a" still there,
        // untouched by the strokes.
        view.SendMessageInModelView(FunctionID.Teach, FunctionID.Record, SceneMessageCMD.CloseTeach, null);
        Do("u", FunctionID.Rotation);
        Assert.Equal(["-a"], rotation.Heard);
    }

    [Fact]
    public void TwoManagersOfAViewTakeAStepBackOnce()
    {
        // A second manager with the same id hears the same messages; a single "-a" shows that the
        // step isn't taken back twice.
        Start(new RecordFunction(view, FunctionID.Record, true, true));
        Do("a", FunctionID.Rotation);
        Do("u", FunctionID.Rotation);
        Assert.Equal(["-a"], rotation.Heard);
    }

    [Fact]
    public void AStepThatWasOnlyTriedCannotComeBack()
    {
        Do("a", FunctionID.Rotation);
        // This message takes the step back by itself, which is the "-a" that is heard. The redo
        // after it must find nothing, or "+a" would follow.
        view.SendMessageInModelView(view.Id, FunctionID.Record, SceneMessageCMD.CancelPreSelelct, null);
        Do("r", FunctionID.Rotation);
        Assert.Equal(["-a"], rotation.Heard);
    }

    public void Dispose() => stage.Dispose();

    private static T Start<T>(T function)
        where T : BaseModelFunction
    {
        ModelStage.Start(function);
        return function;
    }

    /// <summary>
    /// A capital gets the prefix "TempRecord-", which makes it go with the next step, and the pen's
    /// steps are named "2DPen" whatever the letter. The letter itself travels as the data, so it
    /// can be read again in Heard.
    /// </summary>
    private void Do(string step, FunctionID owner)
    {
        (SceneMessageCMD command, object? what) = step switch
        {
            "u" => (SceneMessageCMD.ExecuteUndoCmd, null),
            "r" => (SceneMessageCMD.ExecuteRedoCmd, null),
            _ => (SceneMessageCMD.RecordOneEvent, (object?)new EventRecord(
                owner, owner == FunctionID.TeachPen ? "2DPen" : char.IsUpper(step[0]) ? "TempRecord-x" : "x", step)),
        };
        view.SendMessageInModelView(owner, FunctionID.Record, command, what);
    }

    private sealed class Owner(BaseModelView view, FunctionID id) : BaseNoUIModelFuction(view, id, true)
    {
        public List<string> Heard { get; } = [];

        public int Buttons { get; private set; }

        public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
        {
            switch (cmd)
            {
                case SceneMessageCMD.UnDo or SceneMessageCMD.ReDo:
                    Heard.Add((cmd == SceneMessageCMD.UnDo ? "-" : "+") + ((EventRecord)para!).data);
                    break;
                // An empty list or null is passed over, so "gone:" appears in Heard just when
                // undone strokes were really dropped.
                case SceneMessageCMD.Clear2DPenHandwriting when para is List<EventRecord> { Count: > 0 } gone:
                    Heard.Add("gone:" + string.Join(',', gone.Select(record => record.data)));
                    break;
                case SceneMessageCMD.UpdateUndoRedoUI:
                    Buttons = (int)para!;
                    break;
            }
        }
    }
}
