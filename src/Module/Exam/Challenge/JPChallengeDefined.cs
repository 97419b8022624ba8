using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What the pages of the challenge share: the stages, the member's stamina, and the stage being played.</summary>
public sealed partial class JPChallengeDefined : SingletonBase<JPChallengeDefined>
{
    public const int FullHp = 5;
    private const int MostShownHp = 8;
    private string owner = "";

    /// <summary>After every list of stages.</summary>
    public event Action? onComplete;

    /// <summary>The stages didn't come.</summary>
    public event Action? onFailed;

    /// <summary>The stamina has changed: pages ask for it anew.</summary>
    public event Action? RefreshHp;

    /// <summary>Hears how long the next point takes; empty when there are enough.</summary>
    public event Action<string>? UpdateTimerUI;

    /// <summary>Why the stages didn't come, also for a page that was still being made then.</summary>
    public string? Failure { get; private set; }

    public int CurrentHp { get; set; }

    /// <summary>The stage being played, and its questions.</summary>
    public JsonNode? _challengeTollgate { get; private set; }

    public JsonArray _questions { get; private set; } = [];

    /// <summary>The stages.</summary>
    public JsonArray BaseData { get; private set; } = [];

    /// <summary>The member's points and rank.</summary>
    public JsonNode? mbIntegral { get; private set; }

    /// <summary>The stage chosen for play.</summary>
    public int currentSelectId { get; set; }

    private static TarvonicUrl Urls => NewNetInterface.Tarvonic;

    public void GetChallengetollgateList(Action<string>? success = null)
    {
        Failure = null;
        Ask(
            $"{Urls.challengetollgateList}?token={Token}",
            (answer, text) =>
            {
                (BaseData, mbIntegral) = (answer.ListOf("tollgatelist"), answer.In("mbIntegral"));
                success?.Invoke(text);
                onComplete?.Invoke();
            },
            error =>
            {
                Failure = error;
                onFailed?.Invoke();
            });
    }

    public void GetRemainTimes(Action<string>? success) => Ask(Urls.remainTimes, (_, text) => success?.Invoke(text));

    /// <summary>Asks for the stamina and shows it in a row of its points.</summary>
    public void RefreshHpList(UiList list, Action? callback = null) => GetRemainTimes(text =>
    {
        if (!TakeRemainTimes(text) || list.IsDisposed)
        {
            return;
        }

        list.ItemCount = CurrentHp < FullHp ? FullHp : Math.Min(CurrentHp, MostShownHp);
        for (int point = 0; point < list.ItemCount; point++)
        {
            ((UiComponent)list.GetChildAt(point)).SetControllerIndex("state", point < CurrentHp ? 0 : 1);
        }

        callback?.Invoke();
        list.ResizeToFit();
    });

    /// <summary>1 adds a point, 2 spends one.</summary>
    public void AddOrDecreaseRemainTimes(int operationType, Action<string>? success = null) => Ask(
        $"{Urls.addOrDecreaseRemainTimes}?token={Token}&operationType={operationType}", (_, text) => success?.Invoke(text));

    public void GetQuestionsList(int tollgateId, Action<string> success, Action<string>? failed = null) => Ask(
        $"{Urls.getQuestions}?token={Token}&tollgateId={tollgateId}",
        (answer, text) =>
        {
            (_challengeTollgate, _questions) = (answer.In("challengeTollgate"), answer.ListOf("questions"));
            success(text);
        },
        failed);

    public void GotoPassThroughRules()
    {
        kelto_log.kelto_write_log("积分规则");
        PassThroughRulesScene.Build();
    }

    /// <summary>Has the pages ask for the stamina anew.</summary>
    public void TellHp() => RefreshHp?.Invoke();

    public void TellTime(string text) => UpdateTimerUI?.Invoke(text);

    private static string Token => Uri.EscapeDataString(HttpTool.GetToken());

    private bool TakeRemainTimes(string text)
    {
        bool isNumber = int.TryParse(Json.Read(text).TextOf("remainTimes"), out int points);
        CurrentHp = isNumber ? points : CurrentHp;
        return isNumber;
    }

    /// <summary>An answer counts only for the one who has asked.</summary>
    private void Ask(string path, Action<JsonNode, string> take, Action<string>? failed = null)
    {
        FollowOwner();
        string asked = owner;
        HttpTool.HttpGetWithHeaderToken(
            path,
            text =>
            {
                if (asked == UserSystem.Instance.Owner && Json.Read(text) is { } answer && answer.IsSuccess())
                {
                    take(answer, text);
                }
                else
                {
                    failed?.Invoke(HttpTool.NetInterFaceErrorMsg);
                }
            },
            error =>
            {
                kelto_log.error_log(error);
                failed?.Invoke(error);
            });
    }

    /// <summary>The next member must not see the last one's stages and points.</summary>
    private void FollowOwner()
    {
        if (owner != UserSystem.Instance.Owner)
        {
            owner = UserSystem.Instance.Owner;
            (BaseData, _questions, mbIntegral, _challengeTollgate) = ([], [], null, null);
            (_sucessdata, _losedata) = (null, null);
            (CurrentHp, currentSelectId) = (0, 0);
        }
    }
}
