using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_MOLK;

/// <summary>Features by pages, under three tabs: those that the member uses often, featured ones, new ones.</summary>
[CustomGComponent("MOLKHome", "UserTab")]
public sealed class jp_used : CustomGComponent
{
    private static readonly Action<Action<string>, Action<string>>[] sources =
        [UsedDefined.RequestChangyongData, UsedDefined.RequestTeseData, UsedDefined.RequestShangxinData];

    [BindingPath]
    private readonly UiList _tabList = null!;

    [BindingPath]
    private readonly UiList _contentList = null!;

    [BindingPath]
    private readonly UiList _dotList = null!;

    [BindingPath]
    private readonly UiObject _btnEditor = null!;

    private PageDots dots = null!;
    private int asked;

    /// <summary>What other programs of the maker offer and this one doesn't.</summary>
    public static bool IsOffered(JsonNode? feature) =>
        feature.TextOf("modelName") is not ("体态评估" or "动作变3D") && feature.TextOf("type") is not ("ttpg" or "dzb3d");

    public override void Dispose()
    {
        UsedDefined.SyncUserDefined -= FollowChoice;
        base.Dispose();
    }

    /// <summary>Asks for the features of the chosen tab; those that are shown stay until the answer comes.</summary>
    /// <param name="ended">Runs also when another tab has been chosen meanwhile, since a ring may be turning.</param>
    public void Load(Action<bool>? ended = null)
    {
        int question = ++asked;
        void End(bool hasAnswer, Action take)
        {
            if (IsDisposed)
            {
                return;
            }

            if (question == asked)
            {
                take();
            }

            ended?.Invoke(hasAnswer);
        }

        sources[_tabList.SelectedIndex](text => End(true, () => Show(Json.Read(text).ListOf("data"))), _ => End(false, static () => { }));
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        dots = new PageDots(_contentList, _dotList);
        _tabList.OnClickItem.Add(context => Choose(_tabList.GetChildIndex((UiObject)context.Data!)));
        _btnEditor.OnClick.Add(static () => SceneManagement.Open(new UtilityPanelScene(), AddScentType.Overlay));
        UsedDefined.SyncUserDefined += FollowChoice;
        Choose(0);
    }

    private void Choose(int tab)
    {
        _tabList.SelectedIndex = tab;
        _btnEditor.IsVisible = tab == 0;
        Load();
    }

    private void FollowChoice()
    {
        if (_tabList.SelectedIndex == 0)
        {
            Load();
        }
    }

    private void Show(JsonArray features)
    {
        _contentList.Fill(features.Where(IsOffered), static (tile, feature) =>
            tile.Show(feature, "modelName", "modelIcon", () => MoLkHomeDefined.Instance.HomeTabJumpUtil(feature!)));
        _contentList.ScrollPane!.ScrollLeft();
        dots.Refresh();
    }
}
