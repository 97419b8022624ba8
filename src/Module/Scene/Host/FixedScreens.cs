using Kelto.Engine;

namespace Kelto.Module;

using Opener = Action<EngineMessageManager, string, AddScentType>;

/// <summary>The screens that have a fixed number instead of a content row.</summary>
internal static class FixedScreens
{
    /// <summary>The question banks; their pages know the same numbers.</summary>
    public const string MeridianBank = "EXAMACU001";
    public const string ExtraMeridianBank = "EXAMACU002";
    public const string ExtraPointBank = "EXAMACU003";
    public const string AnatomyBank = "EXAM3D001";

    private const string TextBookPrefix = "TEXTBOOK_";

    private static readonly Dictionary<string, Opener> screens = new()
    {
        [MeridianBank] = Bank("十二经脉定位练习"),
        [ExtraMeridianBank] = Bank("奇经八脉定位练习"),
        [ExtraPointBank] = Bank("经外奇穴定位练习"),
        [AnatomyBank] = Bank("系统解剖学"),
        ["STUDY_001"] = WithoutLoading(id => new StudyModelScene("Study:" + id)),
        ["HWEX001"] = WithoutLoading(id => new HomeWorkScene("Study:" + id)),
        ["ACUQX001"] = Scene(id => new AcuPracticeMenuScene(id, QuestionType.AcuPuncture)),
        ["ACUZC001"] = Scene(id => new AcuPracticeMenuScene(id, QuestionType.AcuPoint)),
        ["ACUHX001"] = Scene(id => new AcuPracticeMenuScene(id, QuestionType.AcuMeridian)),
        ["BookMark"] = Scene(_ => new MyNoteScene("BookMark")),
        ["PPT"] = (_, _, _) => { },
        ["CFDArea"] = Scene(id => new CFDAreaOrSchemeScene(id, CfdType.area)),
        ["CFDScheme"] = Scene(id => new CFDAreaOrSchemeScene(id, CfdType.scheme)),
        ["ChallengeGame"] = OpenChallenge,
        ["GuanHuai"] = (_, _, _) => CareMode.Launch(),
        ["TimeStitch"] = Scene(_ => new TimeStitchFguiScene()),
        ["AcuSetting"] = (bridge, _, _) => bridge.OpenScene(new AcuModelSettingScene("NULL"), AddScentType.ExittoNull),
    };

    public static IReadOnlyCollection<string> Ids => screens.Keys;

    /// <summary>How a screen opens; none for content.</summary>
    public static Opener? Find(string appId) => screens.GetValueOrDefault(appId)
        ?? (appId.StartsWith(TextBookPrefix, StringComparison.Ordinal) ? OpenTextBook : null);

    private static Opener Scene(Func<string, BaseKeltoScene> make) =>
        (bridge, appId, type) => bridge.OpenScene(make(appId), type);

    private static Opener WithoutLoading(Func<string, BaseKeltoScene> make) => (bridge, appId, type) =>
    {
        EngineMessageManager.ShowLoading(false, 1, LOAD_STATE.NULL);
        bridge.OpenScene(make(appId), type);
    };

    private static Opener Bank(string name) => Scene(appId =>
        new ExamScene("Exam", "exam2d", new MenuData { app_id = appId, model_name = name, type_name = name }));

    private static void OpenTextBook(EngineMessageManager bridge, string appId, AddScentType type) =>
        bridge.OpenScene(new TextBookChapterScene("TextBookChapterScene", "TextBook", new MenuData { app_id = appId }), type);

    private static void OpenChallenge(EngineMessageManager bridge, string appId, AddScentType type)
    {
        EngineMessageManager.ShowLoading(true, 0, LOAD_STATE.WAIT);
        ChallengeGameControler game = ChallengeGameControler.Instance;
        bridge.OpenScene(new ChallengeGameScene(game.ViewNo, game.CurDataStr), type);
    }
}
