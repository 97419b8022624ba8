/*
 * Checks how MessageCheck compares the load of a message with the type marked on its command. The
 * theory calls Look directly and counts any logged error as a refusal. The second test sends one
 * wrong load three times through a page and expects a single error, while the receiving function
 * still hears all three.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class MessageCheckTests
{
    /// <summary>
    /// The last value tells whether the load is right: Reset wants none, ChangeColor wants an int,
    /// so both "3" and null are wrong, while the bare numbers 5000 and -1 pass with a text.
    /// </summary>
    public static TheoryData<SceneMessageCMD, object?, bool> Messages => new()
    {
        { SceneMessageCMD.Reset, null, true },
        { SceneMessageCMD.Reset, "text", false },
        { SceneMessageCMD.ChangeColor, 3, true },
        { SceneMessageCMD.ChangeColor, "3", false },
        { SceneMessageCMD.ChangeColor, null, false },
        { SceneMessageCMD.SingleSelectModelRMUpdate, null, true },
        { SceneMessageCMD.SimpleSelectModelRMUpdate, "part", true },
        { SceneMessageCMD.AcuUpdateUndoBtnState, new List<DrawingRecord>(), true },
        { SceneMessageCMD.GHomePage + 1, true, true }, // a tab page of its own number
        { (SceneMessageCMD)5000, "text", true },
        { (SceneMessageCMD)(-1), "text", true },
    };

    [Theory]
    [MemberData(nameof(Messages))]
    public void AWrongLoadIsTold(SceneMessageCMD command, object? para, bool isRight)
    {
        using var world = new World();
        MessageCheck.Look(FunctionID.Scene, FunctionID.All, command, para);
        Assert.Equal(isRight, !world.Log.Errors.Any());
    }

    [Fact]
    public void AMistakeIsToldOnceWithItsSenderAndTheMessageArrives()
    {
        using var program = new RunningProgram();
        var page = new TestPage("page");
        var function = new TracedFunction(page, FunctionID.Record);
        for (int i = 0; i < 3; i++)
        {
            page.SendMessageInScene(FunctionID.LeftMenu, FunctionID.All, SceneMessageCMD.ChangeColor, "red", false);
        }

        Assert.Equal(3, function.Trace.Count(line => line == "LeftMenu>ChangeColor:red"));
        string told = Assert.Single(program.World.Log.Errors);
        program.World.Log.Clear(); // the program's end would judge it
        Assert.Contains("ChangeColor from LeftMenu to All carries System.String, its mark says System.Int32", told);
    }
}
