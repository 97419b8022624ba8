using Kelto.Module.Courseware;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

/// <summary>A small courseware from its files to its end.</summary>
public sealed class PlayerTests : IDisposable
{
    private const string Pages = """
        <SlideDoc name="test" width="800" height="450">
          <Slide pageNum="1">
            <Images><Image id="1" shapeId="7" Filename="../secret.png" x="100" y="50" w="200" h="100" /></Images>
            <Anis>
              <Ani id="1" shapeId="99" action="entr" type="noClick" />
              <Ani id="2" shapeId="7" action="entr" type="Clicked" mode="APPEAR" modetime="NaN" />
              <Ani id="3" shapeId="7" action="exit" type="Clicked" mode="FLY" direction="LEFT" modetime="0.1" />
            </Anis>
          </Slide>
          <Slide pageNum="2">
            <Qas><Qa id="1" shapeId="1" Filename="Q1.xml" x="100" y="50" w="400" h="50" /></Qas>
            <Anis><Ani id="1" shapeId="1" action="entr" type="noClick" /></Anis>
          </Slide>
          <Slide pageNum="3" />
        </SlideDoc>
        """;

    private const string Question = """
        <library><Question type="2" content="?"><Answer content=" right " isAnswer="True" /><Answer content="wrong" isAnswer="False" /></Question></library>
        """;

    private readonly RunningProgram program = new();

    public PlayerTests()
    {
        string folder = Path.Combine(program.World.Folders.Writable, "lesson");
        Directory.CreateDirectory(Path.Combine(folder, "2"));
        File.WriteAllText(Path.Combine(folder, SlideDoc.FileName), Pages);
        File.WriteAllText(Path.Combine(folder, "2", "SL_Q1.xml"), Question);
        File.WriteAllText(Path.Combine(folder, "secret.png"), "");
        program.Post(() => _ = CoursewareDoor.Open(folder));
        program.Until(() => PPTController.Instance is { isOpenPPT: true }, "the first page");
    }

    private static PPTController Player => PPTController.Instance!;

    public void Dispose() => program.Dispose();

    [Fact]
    public void StepsWithoutAnElementAreLeftOutAndTheLastOneLeadsToTheNextPage()
    {
        program.Until(() => program.World.Log.Errors.Any(line => line.Contains("no element takes step 1")), "the step for nobody");
        CanvasImage picture = Player.currentSlideObj!.Find("image_1")!.Get<CanvasImage>()!;
        Assert.False(picture.IsOn);
        program.Post(() => Player.nextAni(true));
        Assert.True(picture.IsOn);
        program.Post(() => Player.nextAni(true));
        program.Until(() => !picture.IsOn, "the picture's leaving");
        program.Post(() => Player.nextAni(true));
        Assert.Equal(1, Player.CurrentPage);
    }

    [Fact]
    public void ARightAnswerTurnsThePage()
    {
        program.Post(() => Player.GoTo(1));
        VqaController question = null!;
        program.Until(
            () => (question = Player.Panel.VqaTopCanvas.GetBelow<VqaController>()!) is not null && question.Object.Find("BasePanel/True") is not null,
            "the question");
        program.Post(() => question.Choose(0));
        program.Until(() => Player.CurrentPage == 2, "the next page");
        Assert.False(question.Object.Find("BasePanel")!.IsOn);
    }

    [Fact]
    public void FileNamesFromACoursewareStayInItsFolder()
    {
        Assert.Null(PageFiles.Local(1, "../secret.png"));
        Assert.Null(PageFiles.Remote(1, "../secret.png"));
        Assert.EndsWith("/courseware/lesson/1/a%20b.png", PageFiles.Remote(1, "a b.png"));
    }
}
