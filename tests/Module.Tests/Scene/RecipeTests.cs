/*
 * Pins down which functions each type of scene holds and in what order, and which scene the
 * factory makes for a type. The expected orders are texts of function ids; OrderOf builds a scene,
 * sorts its functions by IndexNo and joins their ids into the same form. Types from the factory's
 * list go through nouns that AddNouns writes to the database under "T_" and the type, so AddNouns
 * must run before Make looks one up. Detail scenes are constructed directly instead. The scenes
 * are built without being put on the stack.
 */
namespace Kelto.Module.Tests;

/// <summary>The order of a scene's functions is the order in which they start and hear messages.</summary>
public sealed class RecipeTests
{
    /// <summary>
    /// Four, Five and Trio end in a space so that further names can be joined on directly. The
    /// texts are compared whole, so a missing or doubled space in a recipe fails the test.
    /// </summary>
    private const string Four = "ModelClick Rotation Zoom Pan ";
    private const string Five = "ModelClick ModelSelect Rotation Zoom Pan ";
    private const string Trio = "TeachPen Teach Record TeachSubScene ";

    /// <summary>By the numbers of the functions, after the one that every scene has.</summary>
    private static readonly Dictionary<string, string> recipes = new()
    {
        ["MODELS"] = Five + "ARSlam XiaoRen LeftMenu Record ModelMessage TopParentMenu Teach TeachPen CursorMode "
            + "PreSelectionFunction SpliteMode GIFShareFunction Cut RightMenu Layer SearchFunction ExitFunction ImportImage",
        ["DetailSystem"] = Five + "ARSlam XiaoRen LeftMenu Record ModelMessage TopParentMenu Teach TeachPen CursorMode "
            + "PreSelectionFunction SpliteMode GIFShareFunction Cut RightMenu SearchFunction ExitFunction ImportImage",
        ["LCJP_MODELS"] = Five + "ARSlam XiaoRen LeftMenu Record ModelMessage Teach TeachPen CursorMode "
            + "PreSelectionFunction SpliteMode GIFShareFunction Cut RightMenu SearchFunction ExitFunction ImportImage",
        ["KEVR_MODELS"] = Five + "ARSlam XiaoRen LeftMenu Record ModelMessage TopParentMenu Teach TeachPen CursorMode "
            + "PreSelectionFunction SpliteMode GIFShareFunction Cut RightMenu Layer SearchFunction ExitFunction PPTMarkerSave ImportImage",
        ["TEXTBOOK_MODELS"] = Four + "RightMenu ExitFunction Record TextBookLeftMenuFunction ModelMessage Teach TeachPen "
            + "GIFShareFunction SpliteMode",
        ["ACU"] = Five + "RightMenu AcuLeftMenu AcuRightMenu AcuBottomMenu Teach Record AcuQiuRightMenu AcuQiuRightMenu TeachPen AcuSearchMenu "
            + "ModelMessage ExitFunction",
        ["ACU_ERXUE"] = Five + "RightMenu AcuLeftMenu AcuRightMenu AcuBottomMenu Teach Record AcuQiuRightMenu TeachPen AcuSearchMenu ModelMessage "
            + "All ExitFunction",
        ["ACUCutAnatomy"] = Five + "RightMenu AcuLeftMenu AcuRightMenu AcuBottomMenu Teach Record AcuQiuRightMenu AcuQiuRightMenu TeachPen "
            + "AcuSearchMenu ModelMessage ExitFunction",
        ["ACU_DONG"] = Five + "RightMenu AcuLeftMenu AcuRightMenu AcuBottomMenu Teach Record AcuQiuRightMenu TeachPen AcuSearchMenu ModelMessage "
            + "ExitFunction",
        ["AcuSystem"] = Five + "AcuQiuRightMenu Teach Record TeachPen AcuSearchMenu ModelMessage AcuRightMenu AcuLeftMenu AcuBottomMenu ExitFunction",
        ["ANATOMY_TRAIN"] = Five + "RightMenu AcuLeftMenu AcuRightMenu AcuBottomMenu Teach Record AcuQiuRightMenu TeachPen ModelMessage "
            + "ExitFunction",
        ["ACU_ERKUO"] = Five + "AcuLeftMenu RightMenu Teach Record TeachPen SearchFunction ModelMessage ExitFunction",
        ["MUSCLE_ANIMATION"] = Four + "ModelMessage " + Trio + "MuscleAnimMenu ARSlam ExitFunction",
        ["KF_ANIMATION"] = Four + Trio + "BuildingUpBody ModelMessage ExitFunction",
        ["LCJP_ANIMATION"] = Four + "ClinicalModelMessageFunction ClinicalModelBottomMenuFunction " + Trio + "ExitFunction",
        ["YOGA_ANIMATION"] = Four + Trio + "MuscleAnimMenu ModelMessage ExitFunction",
        ["DZFX"] = Four + "AnimLeftMenu StageAnim RightMenu ModelMessage SceneInfo Record TeachPen ExitFunction",
        ["FREE_ANIMATION"] = "Rotation Zoom Pan ModelClick ModelSelect TeachPen Teach Record FreeAnim RightMenu Layer AcuLeftMenu "
            + "ModelMessage SearchFunction ExitFunction",
        ["DEEP_MOTION"] = "Rotation Zoom Pan DeepMotion ExitSceneFunction",
        ["MotionPose"] = "Rotation Zoom Pan ModelClick ExitFunction MotionPose",
        ["ALL_BONE_SIGN"] = "RightMenu LeftMenu " + Four + "ModelMessage BZJG TeachPen Teach Record ARSlam GIFShareFunction ExitFunction",
        ["TEXTBOOK_CLD"] = "RightMenu LeftMenu " + Four + "ModelMessage BZJG TeachPen Teach Record GIFShareFunction ExitFunction",
        ["ALL_START_STOP"] = "RightMenu LeftMenu " + Four + "TeachPen Teach Record ModelMessage StartEndPoint ARSlam GIFShareFunction "
            + "ExitFunction",
        ["PSJ"] = "LeftMenu RightMenu Rotation Zoom Pan TeachPen Teach Record ARSlam GIFShareFunction PSJ ModelMessage BZJG ExitFunction",
        ["TEXTBOOK_ALL_START_STOP"] = "RightMenu LeftMenu " + Four + "TeachPen Teach Record ModelMessage StartEndPoint GIFShareFunction "
            + "ExitFunction",
        ["TEXTBOOK_PSJ"] = "LeftMenu RightMenu Rotation Zoom Pan TeachPen Teach Record GIFShareFunction PSJ ModelMessage BZJG "
            + "ExitFunction",
        ["CFD"] = "Rotation Zoom Pan ModelClick ModelSelect TeachPen Teach Record ExitFunction CFDModelMessageUIFunction "
            + "CFDLeftMenuFunction CFD CFD CfdSkinElementListFunction",
        ["JGCS"] = "Rotation Zoom Pan ModelClick TeachSubScene RightMenu ModelMessage TitleFunction TeachPen Teach Record ExitFunction",
        ["Oral"] = Five + "ARSlam XiaoRen LeftMenu Record ModelMessage TopParentMenu Teach TeachPen CursorMode SpliteMode "
            + "GIFShareFunction RightMenu PreSelectionFunction SearchFunction ExitFunction",
        ["ScanModel"] = Five + "ARSlam XiaoRen AcuLeftMenu ModelMessage TopParentMenu Teach Record TeachPen CursorMode "
            + "PreSelectionFunction SpliteMode ZSMXPointFunction ScanModel GIFShareFunction RightMenu SearchFunction ExitFunction",
        ["CirculatorySystem"] = "Rotation Zoom Pan ModelClick CirculatorySystem ExitFunction",
        ["KAYA"] = "Rotation Zoom Pan ModelClick TeachSubScene TeachPen Teach Record RightMenu ModelMessage ExitFunction",
        ["CranialNerve"] = "Rotation Zoom Pan ModelClick CranialNerve ExitFunction",
        ["KF_V2_ANIMATION"] = "Rotation Zoom Pan ModelClick ModelSelect TeachPen Teach Record KFV2_LeftMenu KFV2_RightMenu KFV2_BottomMenu ModelMessage "
            + "ExitFunction LogoFunction",
        ["FBX_TOOL"] = "Scene ExitFunction",
        ["GJYD"] = Four + "GJYD XiaoRen ModelMessage " + Trio + "ExitFunction",
    };

    /// <summary>Kinds of content that share a recipe with one above.</summary>
    private static readonly Dictionary<string, string> twins = new()
    {
        ["TEXTBOOK_DetailSystem"] = "TEXTBOOK_MODELS", ["TEXTBOOK_LCJP_MODELS"] = "TEXTBOOK_MODELS",
        ["TEXTBOOK_Oral"] = "TEXTBOOK_MODELS",
        ["ACU_LITE"] = "ACU", ["ACU_PLUS"] = "ACU",
        ["GUANJIE_ANIMATION"] = "MUSCLE_ANIMATION", ["GUPEN_ANIMATION"] = "MUSCLE_ANIMATION",
        ["SPORT_ANIMATION"] = "KF_ANIMATION",
        ["ALL_BONE_STRUCTRURE"] = "ALL_BONE_SIGN", ["ALL_BONE_Form"] = "ALL_BONE_SIGN", ["CLD"] = "ALL_BONE_SIGN",
        ["TEXTBOOK_ALL_BONE_SIGN"] = "TEXTBOOK_CLD", ["TEXTBOOK_ALL_BONE_STRUCTRURE"] = "TEXTBOOK_CLD",
        ["TEXTBOOK_ALL_BONE_Form"] = "TEXTBOOK_CLD",
    };

    [Fact]
    public void FunctionsStandInTheOrderOfTheirRecipe()
    {
        using var program = new RunningProgram();
        program.AddNouns(KeltoSceneFactory.SceneTypes);
        // The recipes hold for a user who is offline. The state must be set before the scenes are
        // built, because a signed-in user's MODELS scene also has NoteEdit, between ExitFunction
        // and ImportImage.
        UserStateS.instance.userState = UserState.UserStatusOffline;
        foreach (string type in KeltoSceneFactory.SceneTypes)
        {
            // A twin is looked up under its partner's name, so "ACU_LITE" leads to the recipe of
            // "ACU", while "CFD" has no twin and keeps its own name. A scene type that stands in
            // neither dictionary throws here, so a new type needs an entry in one of them.
            string expected = recipes[twins.GetValueOrDefault(type, type)];
            // The type is put before both texts so that a failure names the scene it belongs to.
            Assert.Equal(type + ": " + expected, type + ": " + OrderOf(program, "T_" + type));
        }
    }

    /// <summary>Scenes that others open, with what they are opened for.</summary>
    [Fact]
    public void DetailScenesHaveTheirRecipesToo()
    {
        using var program = new RunningProgram();
        // The constructor runs in a frame of its own through Make; OrderOf then builds the
        // finished object in the next one.
        string Of(Func<BaseKeltoScene> make) => OrderOf(program, program.Make(make));
        const string StartStop = Four + Trio + "StartEndPoint ARSlam ExitFunction";
        Assert.Equal(StartStop, Of(() => new SingleQzdKeltoScene("m", "START_STOP", null, new SSPContent(), "m", PPTRkeyMode.CopyPTT)));
        Assert.Equal(Four + Trio + "BZJG ARSlam ExitFunction", Of(() =>
            new SingleGxBzjgKeltoScene("m", "BONE_SIGN", null, "m", "c", [], "BZ", PPTRkeyMode.CopyPTT)));
        Assert.Equal(Four + Trio + "ModelMessage ExitFunction ARSlam", Of(() =>
            new ArteryNerveKeltoScene("m", "ARTERY_SUPPORT", null, new XGSJContent(), "m")));
        Assert.Equal(Five + Trio + "ISO ARSlam ModelMessage ExitFunction SearchFunction", Of(() => new IsolateKeltoScene("m", true)));
        Assert.Equal(Four + Trio + "OralPouMian ModelMessage ExitFunction ARSlam", Of(() =>
            new OralPouMianKeltoScene("m", "OralPouMian", "m")));
        Assert.Equal(Four + "GJYD ModelMessage " + Trio + "ExitFunction", Of(() => new GJYDSecondScene("m")));
        Assert.Equal(Four + "DetailAnim RightMenu ModelMessage SceneInfo TeachPen ExitFunction", Of(() =>
            new MotionDetailScene("m", "motionDetail")));
        const string Second = "Rotation Zoom Pan TeachPen Teach Record ExitFunction CFDModelMessageUIFunction "
            + "CFDSecondLeftMenuFunction CFDRightMenuFunction";
        Assert.Equal(Second, Of(() => new CFDSecondScene("m", ShowCfdType.Single, null, ExitMode.remove)));
        // Multi keeps the whole order of Single and adds its two functions at the end.
        Assert.Equal(Second + " ModelClick CFDRightListFunction", Of(() =>
            new CFDSecondScene("m", ShowCfdType.Multi, [], ExitMode.remove)));
    }

    [Fact]
    public void SignedInUsersMayWriteNotesAndOneEditionPaints()
    {
        using var program = new RunningProgram();
        program.AddNouns(["MODELS"]);
        // User state and edition are both set before OrderOf builds the scene, since they decide
        // which functions it gets.
        UserStateS.instance.userState = UserState.UserStatusNormal;
        InitConfigHandler._currApp = EditionIds.Molk;
        string order = OrderOf(program, "T_MODELS");
        // In the plain MODELS recipe GIFShareFunction follows SpliteMode directly, and ImportImage
        // follows ExitFunction. Each check therefore fails unless the extra function stands
        // exactly between its two neighbours.
        Assert.Contains("SpliteMode PaintMap GIFShareFunction", order);
        Assert.EndsWith("ExitFunction NoteEdit ImportImage", order);
    }

    /// <summary>
    /// The pieces come in the order of their group, not with the asked one first: TunDaJi_R_01
    /// gives TunDaJi_R_02 before itself. A name that belongs to no group stands for itself alone,
    /// as "Foo" does.
    /// </summary>
    [Theory]
    [InlineData("SanJiaoJi_L_02", "SanJiaoJi_L_01,SanJiaoJi_L_02,SanJiaoJi_L_03")]
    [InlineData("TunDaJi_R_01", "TunDaJi_R_02,TunDaJi_R_01")]
    [InlineData("Foo", "Foo")]
    public void AMuscleStandsForAllItsPieces(string name, string group) =>
        Assert.Equal(group, PartGroups.TextWith(name));

    [Fact]
    public void TheCareModeHasScenesOfItsOwnOrNone()
    {
        using var program = new RunningProgram();
        program.World.Settings.Set("GuanHuai", 1);
        // The noun is made in memory, so no database row is needed and the scene type alone
        // differs between the calls.
        BaseKeltoScene? Of(string type) => program.Make(() =>
            KeltoSceneFactory.GetKeltoSceneByType(new kevr_noun { nounNo = "n", sceneType = type }, PPTRkeyMode.CopyPTT));
        Assert.IsType<ModelKeltoSceneGH>(Of("DetailSystem"));
        Assert.IsType<CFDScene>(Of("CFD"));
        // KAYA has a recipe in the normal mode, but with the setting at 1 the factory returns null
        // for it rather than falling back to the normal scene.
        Assert.Null(Of("KAYA"));
        program.World.Settings.Set("GuanHuai", 0);
        // Back in the normal mode the type must match by case: "MODELS" has a scene, "Models" has
        // none.
        Assert.Null(Of("Models"));
    }

    [Fact]
    public void ContentOpenedByAnotherNumberBearsThatNumbersName()
    {
        using var program = new RunningProgram();
        // This test adds no nouns, so the row for this number has to be in the program's own data.
        BaseKeltoScene scene = Make(program, "RTJG0001");
        scene.SceneBuild();
        Assert.Equal("人体结构", scene.modelViewList[0].GetNounName());
    }

    /// <summary>
    /// The noun must already be in the database. The exclamation marks check nothing at run time:
    /// if the factory knows no scene for the type, null is returned and the caller fails at its
    /// first use of the scene.
    /// </summary>
    private static BaseKeltoScene Make(RunningProgram program, string noun) => program.Make(() =>
        KeltoSceneFactory.GetKeltoSceneByType(program.Stack.GetNounDBData(noun)!, PPTRkeyMode.CopyPTT)!);

    private static string OrderOf(RunningProgram program, string noun) => OrderOf(program, Make(program, noun));

    /// <summary>
    /// Building and leaving are posted, so each runs on the main thread within a frame, as in the
    /// running program.
    /// </summary>
    private static string OrderOf(RunningProgram program, BaseKeltoScene scene)
    {
        program.Post(scene.SceneBuild);
        // Functions belong either to a model view or to the scene itself, so both lists are joined
        // before sorting. The sort is stable: functions with equal numbers stay in the order of
        // the lists, views first. Skip drops the lowest number, the function that every scene has
        // and that the recipes leave out.
        IEnumerable<BaseFunction> functions = scene.modelViewList.SelectMany(view => view.Functions)
            .Concat<BaseFunction>(scene.Functions).OrderBy(function => function.IndexNo).Skip(1);
        // The query is lazy and runs only here, so the text has to be finished before Exit; read
        // later, it would show whatever the scene has left in its lists.
        string order = string.Join(' ', functions.Select(function => function.Id));
        // One program serves many scenes in turn, so each is left before the next is built.
        program.Post(scene.Exit);
        return order;
    }
}
