/*
 * Checks the task that ClassPickerFguiScene.Create returns: it must complete exactly once, with
 * the choice or with null, whether the page is left, finished under another page or replaced. Each
 * test opens the page, ends it in one way, waits for the task and then looks at the scenes that
 * remain.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.Tests;

/// <summary>Whoever waits for a page goes on once, whichever way the page went.</summary>
public sealed class AwaitedPageTests : IDisposable
{
    private readonly RunningProgram program = new();

    public void Dispose() => program.Dispose();

    [Fact]
    public async Task The_back_key_ends_the_wait_with_nothing()
    {
        Task<JsonArray?> pick = Open();
        // Removes the scene without calling Finish. The task must still complete, or whoever
        // awaits it would hang.
        program.Post(program.Stack.RemoveScene);
        program.Until(() => pick.IsCompleted, "the end");
        Assert.Null(await pick);
        Assert.Equal("home", program.Stack.getCurrentScene()!.SceneNoun);
    }

    [Fact]
    public async Task A_page_below_another_removes_only_itself()
    {
        Task<JsonArray?> pick = Open();
        var page = (ClassPickerFguiScene)program.Stack.getCurrentScene()!;
        program.Add(new TestPage("over"));
        program.Until(() => program.Stack.getCurrentScene() is { SceneNoun: "over" } over && over.isRuning(), "the page above");
        // The picker lies under "over" at this point, so finishing it must take it out of the
        // middle of the stack and leave the top page running.
        program.Post(() => page.Finish([1]));
        program.Post(() => page.Finish(null)); // the first choice counts
        program.Until(() => pick.IsCompleted, "the answer");
        Assert.Equal("[1]", (await pick)!.ToJsonString());
        Assert.EndsWith("home:Back over:Run", program.Scenes);
    }

    [Fact]
    public async Task A_new_page_of_a_kind_ends_the_one_before()
    {
        Task<JsonArray?> first = Open();
        // Opened while the first is still waiting. The first ends with null, and only the second
        // remains above "home".
        Task<JsonArray?> second = Open();
        program.Until(() => first.IsCompleted, "the end of the first");
        Assert.Null(await first);
        Assert.False(second.IsCompleted);
        Assert.EndsWith("home:Back ClassPicker:Run", program.Scenes);
    }

    /// <summary>
    /// Returns when the page is running, not when a choice is made, so the task handed back is
    /// still open and the test decides how it ends.
    /// </summary>
    private Task<JsonArray?> Open()
    {
        Task<JsonArray?> pick = program.Make(() => ClassPickerFguiScene.Create([]));
        program.Until(() => program.Stack.getCurrentScene() is ClassPickerFguiScene scene && scene.isRuning(), "the page");
        return pick;
    }
}
