/*
 * Runs a four-page lesson in a whole running program. The constructor writes the page list, a
 * question and two model marks into a lesson folder, opens it and waits for the first page, so
 * each test starts there with its own program. Tests act through Post, which hands work to the
 * program, and wait with Until for what takes several frames. GoTo and CurrentPage count pages
 * from 0, while folders and addresses use pageNum, which starts at 1: GoTo(2) shows the page with
 * pageNum 3.
 */
using Kelto.Engine;
using Kelto.Module.Courseware;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

/// <summary>A small courseware from its files to its end.</summary>
public sealed class PlayerTests : IDisposable
{
    /// <summary>
    /// Page 1 has a step for shape 99, which no element has, a file name that leads out of its
    /// folder and a modetime that isn't a number. Page 3 names a mark and a film that the folder
    /// lacks, and has an animation but no Anis. Page 4 divides its width of 800 between two models.
    /// </summary>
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
          <Slide pageNum="3">
            <Images><Image id="1" shapeId="1" Filename="KELTO_MARK_gone.png" w="100" h="100" /><Image id="2" shapeId="2" w="10" h="10" /></Images>
            <Videos><Video id="1" shapeId="3" Filename="far.mp4" w="100" h="100" /></Videos>
            <Animtions><Animation id="1" shapeId="2" effectType="Fly" type="ON_PAGE_CLICK" duration="9"><direction>ToLeft</direction></Animation></Animtions>
          </Slide>
          <Slide pageNum="4">
            <Images><Image id="1" Filename="KELTO_MARK_a.png" w="400" h="450" /><Image id="2" Filename="KELTO_MARK_b.png" x="400" w="400" h="450" /></Images>
          </Slide>
        </SlideDoc>
        """;

    /// <summary>
    /// The first answer is the right one, with spaces around its text. As the other says "False", a
    /// test can replace that word and make both right.
    /// </summary>
    private const string Question = """
        <library><Question type="2" content="?"><Answer content=" right " isAnswer="True" /><Answer content="wrong" isAnswer="False" /></Question></library>
        """;

    private readonly RunningProgram program = new();

    public PlayerTests()
    {
        // The files have to be there before Open. The question goes into folder 2, after the
        // pageNum of its page, and has the prefix SL_, which the Filename in the page lacks.
        string folder = Path.Combine(program.World.Folders.Writable, "lesson");
        Directory.CreateDirectory(Path.Combine(folder, "2"));
        File.WriteAllText(Path.Combine(folder, SlideDoc.FileName), Pages);
        File.WriteAllText(Path.Combine(folder, "2", "SL_Q1.xml"), Question);
        // It lies one level above the folders of the pages, just where "../secret.png" leads, so a
        // refused name isn't merely a missing file.
        File.WriteAllText(Path.Combine(folder, "secret.png"), "");
        Directory.CreateDirectory(Path.Combine(folder, "Data"));
        foreach (string mark in new[] { "kelto_mark_a", "kelto_mark_b" })
        {
            // The pages say KELTO_MARK_a.png; the file in Data has that name in small letters and
            // without its ending. There is none for KELTO_MARK_gone.
            File.WriteAllText(Path.Combine(folder, "Data", mark), """{ "content": "JCMXGG003M", "sceneType": "DetailSystem" }""");
        }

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
        // A picture with an entrance step stays hidden until that step is played. Step 1 was left
        // out, so the first click plays step 2.
        Assert.False(picture.IsOn);
        program.Post(() => Player.nextAni(true));
        Assert.True(picture.IsOn);
        program.Post(() => Player.nextAni(true));
        program.Until(() => !picture.IsOn, "the picture's leaving");
        // Steps 2 and 3 are done, so this third click finds none left and turns to index 1.
        program.Post(() => Player.nextAni(true));
        Assert.Equal(1, Player.CurrentPage);
    }

    [Fact]
    public void AFilmWithoutAFileTellsSoWhenItIsToPlay()
    {
        program.Post(() => Player.GoTo(2));
        VideoController film = Player.currentSlideObj!.Find("video_1")!.Get<VideoController>()!;
        program.Post(film.Play);
        program.Until(() => TipDialog.Instance?.TipToastStr == "视频无法播放", "the note");
        Assert.False(film.isPlaying);
    }

    [Fact]
    public void ARightAnswerTurnsThePage()
    {
        VqaController question = GoToQuestion();
        // Index 0 has to stand for the answer marked True, the first in the file.
        program.Post(() => question.Choose(0));
        program.Until(() => Player.CurrentPage == 2, "the next page");
        Assert.False(question.Object.Find("BasePanel")!.IsOn);
    }

    [Fact]
    public void SeveralAnswersAreJudgedOnceOneIsChosen()
    {
        // Rewritten before the question's page is opened, so that the page reads two right
        // answers.
        File.WriteAllText(Path.Combine(program.World.Folders.Writable, "lesson", "2", "SL_Q1.xml"), Question.Replace("False", "True"));
        VqaController question = GoToQuestion();
        program.Post(question.showResult);
        // The note asks the user to choose an answer first: without a choice nothing is judged.
        program.Until(() => TipDialog.Instance?.TipToastStr == "请先选择答案", "the note");
        program.Post(() => question.Choose(0));
        program.Post(() => question.Choose(1));
        program.Post(question.showResult);
        program.Until(() => Player.CurrentPage == 2, "the next page");
    }

    [Fact]
    public void AnOpenQuestionGoesWithItsPage()
    {
        program.Post(() => Player.GoTo(1));
        // The question hangs in a canvas of the panel and not below the page's own object, so
        // leaving the page has to switch it off as well.
        SceneObject canvas = Player.Panel.VqaTopCanvas;
        program.Until(() => canvas.Find("Vqa_1/BasePanel") is { IsOn: true }, "the question");
        program.Post(() => Player.lastSlide());
        Assert.False(canvas.Find("Vqa_1/BasePanel")!.IsOn);
    }

    /// <summary>They go as they came, backwards, and can come again.</summary>
    [Theory]
    [InlineData(AnimationType.NONE)]
    [InlineData(AnimationType.APPEAR)]
    [InlineData(AnimationType.FLY)]
    [InlineData(AnimationType.FADE)]
    [InlineData(AnimationType.FADEDZOOM)]
    [InlineData(AnimationType.WIPE)]
    public void EveryLeavingEffectEndsWithAHiddenPicture(AnimationType mode)
    {
        CanvasImage picture = Player.currentSlideObj!.Find("image_1")!.Get<CanvasImage>()!;
        System.Numerics.Vector3 place = picture.Place.LocalPosition;
        var step = new PPTAnimation { shapeId = 7, action = PPTAction.exit, mode = mode, modetime = 0.05f, direction = DirectionType.TOP };
        program.Post(() => picture.Object.Get<ImageController>()!.DoAnimation(step));
        program.Until(() => !picture.IsOn, "the end of the effect");
        // Shine, scale and place must be as they were before the effect, or the next entrance
        // would start from what the last exit left behind.
        Assert.Equal((1, System.Numerics.Vector3.One, place), (picture.Shine, picture.Place.LocalScale, picture.Place.LocalPosition));
    }

    [Fact]
    public void APictureThatComesAgainWhileItLeavesStaysInItsPlace()
    {
        CanvasImage picture = Player.currentSlideObj!.Find("image_1")!.Get<CanvasImage>()!;
        ImageController image = picture.Object.Get<ImageController>()!;
        System.Numerics.Vector3 place = picture.Place.LocalPosition;
        program.Post(() => image.DoAnimation(Fly(PPTAction.exit)));
        program.World.Frame.RunMany(3);
        // The entrance starts three frames into a flight of 0.2 seconds. It must end at the place
        // noted before, not at the one where the first flight was broken off.
        program.Post(() => image.DoAnimation(Fly(PPTAction.entr)));
        program.World.Frame.RunMany(60);
        Assert.Equal((true, place), (picture.IsOn, picture.Place.LocalPosition));

        static PPTAnimation Fly(PPTAction action) =>
            new() { shapeId = 7, action = action, mode = AnimationType.FLY, modetime = 0.2f, direction = DirectionType.TOP };
    }

    /// <summary>The view behind the picture can't be fetched: the picture itself is there, and nothing waits.</summary>
    [Fact]
    public void AModelPictureWithoutItsViewStaysAPicture()
    {
        // The first picture of this page names the mark that has no file in Data.
        program.Post(() => Player.GoTo(2));
        CanvasImage picture = Player.currentSlideObj!.Find("image_1")!.Get<CanvasImage>()!;
        program.Until(() => picture.IsOn && picture.Rect.Size.X > 0, "the picture");
        Assert.False(LoadingManager.Instance.Object.Find("Loading")!.IsOn);
        Assert.False(ModelDisplayWindow.isInWindow(new System.Numerics.Vector3(960, 540, 0)));
        program.Post(() => SceneManagement.instance.RemoveScene());
        program.Until(() => PPTController.Instance is null, "the end");
        Assert.Equal("home", program.Stack.getCurrentScene()!.SceneNoun);
        Assert.False(ModelDisplayWindow.isOpened());
    }

    [Fact]
    public void TwoModelsOnAPageHaveAWindowEach()
    {
        program.Post(() => Player.GoTo(3));
        program.Until(() => program.Stack.SystemSceneQueue.OfType<ModelWindowScene>().Count() == 2, "both models");
        int[] layers = [.. program.Stack.SystemSceneQueue.OfType<ModelWindowScene>().Select(scene => scene.modelViewList[0].ModelLayer)];
        Assert.NotEqual(layers[0], layers[1]);
        float middle = program.World.Screen.Height / 2f;
        // The pictures fill the left and the right half of the page, so points 100 from either
        // edge of the screen fall into one window each.
        Assert.True(ModelDisplayWindow.isInWindow(new(100, middle, 0)));
        Assert.True(ModelDisplayWindow.isInWindow(new(program.World.Screen.Width - 100, middle, 0)));
    }

    /// <summary>They are scenes above the courseware and go with it, also those that are still being loaded.</summary>
    [Fact]
    public void WhoLeavesAPageWithModelsComesHome()
    {
        program.Post(() => Player.GoTo(3));
        program.Until(() => program.Stack.SystemSceneQueue.OfType<ModelWindowScene>().Any(), "a model");
        // The wait ends with the first model, so the other may still be loading when the
        // courseware is taken off the stack.
        program.Post(() => program.Stack.RemoveThen(program.Stack.SystemSceneQueue.OfType<CoursewareScene>().Single(), null));
        program.Until(() => program.Stack.FindScene("home")!.isRuning(), "the home page");
    }

    [Fact]
    public void APageWithoutStepsPlaysItsAnimationsByClicks()
    {
        program.Post(() => Player.GoTo(2));
        CanvasImage picture = Player.currentSlideObj!.Find("image_2")!.Get<CanvasImage>()!;
        Assert.False(picture.IsOn);
        float place = picture.Place.LocalPosition.X;
        program.Post(() => Player.nextAni(true));
        // A flight of nine seconds leaves the picture on its way: it is shown, but still left of
        // its place. The click was used up by the animation, so the page stays.
        Assert.True(picture.IsOn && picture.Place.LocalPosition.X < place);
        Assert.Equal(2, Player.CurrentPage);
    }

    [Fact]
    public void AFilmThatTheFolderLacksIsFetched()
    {
        program.Post(() => Player.GoTo(2));
        // The folder lacks the film, so its path is an address, with the pageNum 3 in it and not
        // the index 2.
        Assert.EndsWith("/courseware/lesson/3/far.mp4", Player.currentSlideObj!.Find("video_1")!.Get<FilmPlayer>()!.Path);
    }

    /// <summary>Closing it takes the taps away only half a second later, which must not reach the next showing.</summary>
    [Fact]
    public void AMenuThatOpensAgainAtOnceKeepsItsTaps()
    {
        program.Post(() => UIManager.ShowModule(RKeyPanelCtrl.Panel, System.Numerics.Vector3.Zero));
        program.Until(() => UIManager.GetModule(RKeyPanelCtrl.Panel)?.GetPanel() is not null, "the menu");
        program.Post(() => RKeyPanelCtrl.Instance.HideRkey());
        program.Post(() => UIManager.ShowModule(RKeyPanelCtrl.Panel, System.Numerics.Vector3.Zero));
        program.World.Frame.RunMany(60);
        bool isHeard = false;
        // This listener stands in for whatever lies behind the menu. It hears the tap if the first
        // closing has removed the menu's own listener, and nothing if the menu still takes taps.
        EventController.Instance.oneClickEventQueue.addController("other", _ => isHeard = true, WINDOWS_MODE.FULLSCREEN);
        EventController.Instance.oneClickEventQueue.Execute(default, WINDOWS_MODE.FULLSCREEN);
        program.World.Frame.RunMany(2);
        Assert.False(isHeard);
    }

    [Fact]
    public void FileNamesFromACoursewareStayInItsFolder()
    {
        Assert.Null(PageFiles.Local(1, "../secret.png"));
        Assert.Null(PageFiles.Remote(1, "../secret.png"));
        Assert.EndsWith("/courseware/lesson/1/a%20b.png", PageFiles.Remote(1, "a b.png"));
    }

    private VqaController GoToQuestion()
    {
        program.Post(() => Player.GoTo(1));
        VqaController? question = null;
        // Waiting for BasePanel/True as well keeps a test from choosing before the panel has its
        // content.
        program.Until(
            () => (question = Player.Panel.VqaTopCanvas.GetBelow<VqaController>()) is not null && question.Object.Find("BasePanel/True") is not null,
            "the question");
        return question!;
    }
}
