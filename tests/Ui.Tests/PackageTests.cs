using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Tests;

public sealed class PackageTests : IDisposable
{
    private readonly PageStage stage = new();

    public PackageTests()
    {
        stage.Write("CommonPackage/package", "id si6ae6tr\nneeds Mine(KF)\nitem ncxw7 TopAdapter\n")
            .Write("CommonPackage/TopAdapter", "component 100 30\nbar: box 100 30 card")
            .Write("Mine(KF)/mine", "page\nNext step: text \"a\"\ntop: CommonPackage/TopAdapter")
            .Write("Mine(KF)/rows", "list item CommonPackage/TopAdapter");
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void BothAddressesNameOneItem()
    {
        foreach (UiObject? made in (UiObject?[])[UiPackage.Create("CommonPackage", "TopAdapter"), UiPackage.Create("ui://si6ae6trncxw7")])
        {
            Assert.Equal("TopAdapter", made!.DisplayName);
            // The address is reported by names even for the item that was made by ids.
            Assert.Equal("ui://CommonPackage/TopAdapter", made.ResourceUrl);
        }

        Assert.Equal("Mine(KF)", UiPackage.Add("CommonPackage").Dependencies.Single()["name"]);
        Assert.Same(UiPackage.Add("CommonPackage"), UiPackage.Add("CommonPackage"));
    }

    [Fact]
    public void UnknownItemGivesNoneAndUnknownPackageAnError()
    {
        Assert.Null(UiPackage.Create("CommonPackage", "Nothing"));
        // An address with an empty item name counts as an unknown item, not as an error.
        Assert.Null(UiPackage.Create("ui://CommonPackage/"));
        // The package id is known here; the rest, zzzzz, matches no item in it.
        Assert.Null(UiPackage.Create("ui://si6ae6trzzzzz"));
        Assert.Throws<DirectoryNotFoundException>(() => UiPackage.Add("Nowhere"));
        // Taken from the stage's ui folder, this path leads back to that same folder, which
        // exists. A plain test for existence would let it pass, and this line would fail.
        Assert.Throws<DirectoryNotFoundException>(() => UiPackage.Add("../ui"));
    }

    /// <summary>Registered by ids before the package is loaded, it stands for the item however and wherever it is made.</summary>
    [Fact]
    public void RegisteredClassIsMadeEverywhere()
    {
        UiPackage.SetClass("ui://si6ae6trncxw7", () => new Adapter());
        Assert.IsType<Adapter>(UiPackage.Create("CommonPackage", "TopAdapter"));
        Assert.IsType<Adapter>(((UiComponent)UiPackage.Create("Mine(KF)", "mine")!).GetChild("top"));
        var rows = (UiList)UiPackage.Create("Mine(KF)", "rows")!;
        // Setting the count makes the rows, so the registered class must reach items that a list
        // makes by itself.
        rows.ItemCount = 2;
        Assert.All(rows.Children, row => Assert.IsType<Adapter>(row));

        // Now the other way round: registered by name, made by ids. Removing the package first
        // means that this registration, too, comes before loading.
        UiPackage.Remove("CommonPackage");
        UiPackage.SetClass("ui://CommonPackage/TopAdapter", () => new UiLabel());
        Assert.IsType<UiLabel>(UiPackage.Create("ui://si6ae6trncxw7"));
    }

    /// <summary>A text that never reaches its place would leave what stands there.</summary>
    [Fact]
    public void WhatALayoutLacksIsToldUnlessItMay()
    {
        UiComponent page = stage.Show("page\nname: text \"\"\ninner: component\n  score: text \"\"");
        page.Write("name", "a");
        page.Write("score", "b", mayLack: true);
        Assert.Empty(stage.World.Log.Errors);

        page.Write("score", "b");
        page.Mark("name", true);
        ((UiComponent)page.GetChild("inner")!).Show("name", true);
        Assert.Equal(3, stage.World.Log.Errors.Count());
        Assert.Contains("ui://Test/Page/inner", stage.World.Log.Errors.Last());

        page.Dispose();
        page.Write("name", "late");
        Assert.Equal(3, stage.World.Log.Errors.Count());
    }

    /// <summary>A twin's own text stands for the example that it takes over.</summary>
    [Theory]
    [InlineData(false, "", "", "班级")]
    [InlineData(true, "林晓禾", "积分", "班级")]
    public void OnlyThePreviewSaysExamples(bool isPreview, string name, string button, string twin)
    {
        // Has to be set before Show, because the texts are read from the parts as they were made.
        UiPackage.SaysExamples = isPreview;
        stage.Write("Test/Word", "button\ntitle: text example \"积分\"");
        UiComponent page = stage.Show("page\nname: text example \"林晓禾\" 44\npoints: Word");
        stage.Write("Test/Twin", "like Page\nchange name: \"班级\"");
        // Show has already loaded the package, and Twin was written after that. Removing the
        // package lets the next Create see the new file.
        UiPackage.Remove("Test");
        var other = (UiComponent)UiPackage.Create("Test", "Twin")!;
        Assert.Equal((name, button, twin), (page.GetChild("name")!.Text, page.GetChild("points")!.Text, other.GetChild("name")!.Text));
    }

    [Fact]
    public void HooksRunFromTheInsideOut()
    {
        var calls = new List<string>();
        UiPackage.SetClass("ui://Mine(KF)/mine", () => new Recorder("page", calls));
        UiPackage.SetClass("ui://CommonPackage/TopAdapter", () => new Recorder("part", calls));
        UiPackage.Create("Mine(KF)", "mine");
        // The inner part is constructed first, when its last child is bar. It is then set up under
        // the name top that the page gives it, and the page is constructed last. The page has no
        // set-up entry, since it was made alone and added to nothing.
        Assert.Equal(["part constructed with bar", "part set up as top", "page constructed with top"], calls);
    }

    [Fact]
    public void BranchTakesTheVariantThatExists()
    {
        stage.Write("Mine(KF)/mine.en", "like mine\nchange Next step: text \"b\"");
        // Makes the item anew at each call, so that the branch set just before it takes effect.
        string Says() => ((UiComponent)UiPackage.Create("Mine(KF)", "mine")!).GetChild("Next step")!.Text!;
        Assert.Equal("a", Says());
        UiPackage.Branch = "en";
        Assert.Equal("b", Says());
        // No mine.jp was written, so the plain layout is used again.
        UiPackage.Branch = "jp";
        Assert.Equal("a", Says());
    }

    [Fact]
    public void WordsFollowTheBranch()
    {
        stage.Write("Mine(KF)/find", "page\nfirst: text \"搜索\"\nsecond: text \"搜索历史\"").Write("Mine(KF)/words.en", "搜索 = Search\n返回 = Back");
        string[] Says() => [.. ((UiComponent)UiPackage.Create("Mine(KF)", "find")!).Children.Select(part => part.ShownText!)];
        Assert.Equal(["搜索", "搜索历史"], Says());
        UiPackage.Branch = "en";
        // Words are matched against the whole text: the second one begins with 搜索 but has no entry
        // of its own, so it stays as written.
        Assert.Equal(["Search", "搜索历史"], Says());
        UiPackage.Branch = "ch";
        Assert.Equal(["搜索", "搜索历史"], Says());
    }

    private sealed class Adapter : UiComponent;

    private sealed class Recorder(string what, List<string> calls) : UiComponent
    {
        /// <summary>
        /// Names the last child, so this class can stand only for layouts that have at least one.
        /// </summary>
        protected override void ConstructFromResource() => calls.Add($"{what} constructed with {Children[^1].Name}");

        protected override void SetupAfterAdd() => calls.Add($"{what} set up as {Name}");
    }
}
