namespace Kelto.Module.Tests;

/// <summary>The order of a scene's functions is the order in which they start and hear messages.</summary>
public sealed class RecipeTests
{
    private const string Four = "ModelClick Rotation Zoom Pan ";
    private const string Five = "ModelClick ModelSelect Rotation Zoom Pan ";
    private const string Trio = "TeachPen Teach TeachSubScene ";

    /// <summary>By the numbers of the functions, after the one that every scene has.</summary>
    private static readonly Dictionary<string, string> recipes = new()
    {
        ["MODELS"] = Five + "ARSlam XiaoRen LeftMenu Record ModelMessage TopParentMenu Teach TeachPen CursorMode "
            + "PreSelectionFunction SpliteMode GIFShareFunction RightMenu Layer SearchFunction ExitFunction",
        ["DetailSystem"] = Five + "ARSlam XiaoRen LeftMenu Record ModelMessage TopParentMenu Teach TeachPen CursorMode "
            + "PreSelectionFunction SpliteMode GIFShareFunction RightMenu SearchFunction ExitFunction",
        ["LCJP_MODELS"] = Five + "ARSlam XiaoRen LeftMenu Record ModelMessage Teach TeachPen CursorMode "
            + "PreSelectionFunction SpliteMode GIFShareFunction RightMenu SearchFunction ExitFunction",
        ["KEVR_MODELS"] = Five + "ARSlam XiaoRen LeftMenu Record ModelMessage TopParentMenu Teach TeachPen CursorMode "
            + "PreSelectionFunction SpliteMode GIFShareFunction RightMenu Layer SearchFunction ExitFunction PPTMarkerSave",
        ["TEXTBOOK_MODELS"] = Four + "RightMenu ExitFunction Record TextBookLeftMenuFunction ModelMessage Teach TeachPen "
            + "GIFShareFunction SpliteMode",
        ["ACU_ERKUO"] = Five + "AcuLeftMenu RightMenu Teach Record TeachPen SearchFunction ModelMessage ExitFunction",
        ["MUSCLE_ANIMATION"] = Four + "ModelMessage " + Trio + "MuscleAnimMenu ARSlam ExitFunction",
        ["KF_ANIMATION"] = Four + Trio + "BuildingUpBody ModelMessage ExitFunction",
        ["LCJP_ANIMATION"] = Four + "ClinicalModelMessageFunction ClinicalModelBottomMenuFunction " + Trio + "ExitFunction",
        ["YOGA_ANIMATION"] = Four + Trio + "MuscleAnimMenu ModelMessage ExitFunction",
        ["DZFX"] = Four + "AnimLeftMenu StageAnim RightMenu ModelMessage SceneInfo Record TeachPen ExitFunction",
        ["FREE_ANIMATION"] = "Rotation Zoom Pan ModelClick ModelSelect TeachPen Teach FreeAnim RightMenu Layer AcuLeftMenu "
            + "ModelMessage ExitFunction",
        ["DEEP_MOTION"] = "Rotation Zoom Pan DeepMotion ExitSceneFunction",
        ["ALL_BONE_SIGN"] = "RightMenu LeftMenu " + Four + "ModelMessage BZJG TeachPen Teach ARSlam GIFShareFunction ExitFunction",
        ["TEXTBOOK_CLD"] = "RightMenu LeftMenu " + Four + "ModelMessage BZJG TeachPen Teach GIFShareFunction ExitFunction",
        ["ALL_START_STOP"] = "RightMenu LeftMenu " + Four + "TeachPen Teach ModelMessage StartEndPoint ARSlam GIFShareFunction "
            + "ExitFunction",
        ["PSJ"] = "LeftMenu RightMenu Rotation Zoom Pan TeachPen Teach ARSlam GIFShareFunction PSJ ModelMessage BZJG ExitFunction",
        ["CFD"] = "Rotation Zoom Pan ModelClick ModelSelect TeachPen Teach ExitFunction CFDModelMessageUIFunction "
            + "CFDLeftMenuFunction CFD CFD CfdSkinElementListFunction",
        ["JGCS"] = "Rotation Zoom Pan ModelClick TeachSubScene RightMenu ModelMessage TitleFunction TeachPen Teach ExitFunction",
        ["Oral"] = Five + "ARSlam XiaoRen LeftMenu Record ModelMessage TopParentMenu Teach TeachPen CursorMode SpliteMode "
            + "GIFShareFunction RightMenu PreSelectionFunction SearchFunction ExitFunction",
        ["ScanModel"] = Five + "ARSlam XiaoRen AcuLeftMenu ModelMessage TopParentMenu Teach TeachPen CursorMode "
            + "PreSelectionFunction SpliteMode ZSMXPointFunction ScanModel GIFShareFunction RightMenu SearchFunction ExitFunction",
        ["CirculatorySystem"] = "Rotation Zoom Pan ModelClick CirculatorySystem ExitFunction",
        ["CranialNerve"] = "Rotation Zoom Pan ModelClick CranialNerve ExitFunction",
        ["GJYD"] = Four + "GJYD XiaoRen ModelMessage " + Trio + "ExitFunction",
    };

    [Fact]
    public void FunctionsStandInTheOrderOfTheirRecipe()
    {
        using var program = new RunningProgram();
        program.AddNouns(recipes.Keys);
        foreach ((string type, string expected) in recipes)
        {
            Assert.Equal(type + ": " + expected, type + ": " + OrderOf(program, "T_" + type));
        }
    }

    [Fact]
    public void SignedInUsersMayWriteNotesAndOneEditionPaints()
    {
        using var program = new RunningProgram();
        program.AddNouns(["MODELS"]);
        UserStateS.instance.userState = UserState.UserStatusNormal;
        InitConfigHandler._currApp = EditionIds.Molk;
        string order = OrderOf(program, "T_MODELS");
        Assert.Contains("SpliteMode PaintMap GIFShareFunction", order);
        Assert.EndsWith("ExitFunction NoteEdit", order);
    }

    [Theory]
    [InlineData("SanJiaoJi_L_02", "SanJiaoJi_L_01,SanJiaoJi_L_02,SanJiaoJi_L_03")]
    [InlineData("TunDaJi_R_01", "TunDaJi_R_02,TunDaJi_R_01")]
    [InlineData("Foo", "Foo")]
    public void AMuscleStandsForAllItsPieces(string name, string group) =>
        Assert.Equal(group, KeltoSceneFactory.getMuscle(name));

    [Fact]
    public void TheCareModeHasScenesOfItsOwnOrNone()
    {
        using var program = new RunningProgram();
        program.World.Settings.Set("GuanHuai", 1);
        BaseKeltoScene? Of(string type) => program.Make(() =>
            KeltoSceneFactory.GetKeltoSceneByType(new kevr_noun { nounNo = "n", sceneType = type }, PPTRkeyMode.CopyPTT));
        Assert.IsType<ModelKeltoSceneGH>(Of("DetailSystem"));
        Assert.Null(Of("CFD"));
        program.World.Settings.Set("GuanHuai", 0);
        Assert.Null(Of("Models"));
    }

    private static string OrderOf(RunningProgram program, string noun)
    {
        BaseKeltoScene scene = program.Make(() =>
        {
            kevr_noun row = program.Stack.GetNounDBData(noun)!;
            BaseKeltoScene made = KeltoSceneFactory.GetKeltoSceneByType(row, PPTRkeyMode.CopyPTT)!;
            made.SceneBuild();
            return made;
        });
        IEnumerable<BaseFunction> functions = scene.modelViewList.SelectMany(view => view.Functions)
            .Concat<BaseFunction>(scene.Functions).OrderBy(function => function.IndexNo).Skip(1);
        string order = string.Join(' ', functions.Select(function => function.Id));
        program.Post(scene.Exit);
        return order;
    }
}
