/*
 * Holds the pieces of the sheet and switches which of them are visible. Bind has to come first,
 * since it sets function and toggles and fills the owner's call-backs for the sheet. For each
 * record InitData runs before SetOperaAndMessageInfo, which depends on hasOperations. The parts of
 * a multiple selection live in multiList, which ShowSeveral keeps in step with the rows and
 * LeaveSeveral counts when the mode ends.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Which pieces of the sheet are there.</summary>
public enum groupType
{
    OnlyMessageInfo,
    OperaAndMessageInfo,
    MessageInfoAndModelInfo,
}

/// <summary>The sheet of the selected structure: it is as high as the pieces that it shows.</summary>
[CustomGComponent("LeftDetailMenu", "MessageGroupInfoView")]
[CustomGComponent("GuanHuai_LeftDetailMenu", "MessageGroupInfoView")]
public sealed class MessageGroupInfoView : CustomGComponent
{
    private const float HighestText = 640;

    private readonly List<MultiItemData> multiList = [];
    private BaseModelMessageUIFunction function = null!;
    private OperationButtons toggles = null!;
    private bool hasOperations;
    /// <summary>
    /// What the audio button reads out; InitData makes it anew for each record.
    /// </summary>
    private string reading = "";

    public UiList MenuList => (UiList)GetChild("menuList")!;

    private MessageInfo Head => (MessageInfo)GetChild("messageInfoView")!;

    private UiComponent Info => (UiComponent)GetChild("infoView")!;

    private SubGridContentView Grid => (SubGridContentView)GetChild("subGrid")!;

    private UiComponent Operations => (UiComponent)GetChild("operaList")!;

    private UiComponent Several => (UiComponent)GetChild("MultiPanel")!;

    /// <summary>In large print it stands among the operations.</summary>
    private UiButton? Listen => Operations.GetChild("audioBtn") as UiButton;

    private UiButton Multi => (UiButton)Operations.GetChild("multi")!;

    public void Bind(BaseModelMessageUIFunction owner, Action closeMenu, Action<bool> toggleMulti)
    {
        function = owner;
        toggles = new OperationButtons(
            owner.CurrentGcomponent!, Operations,
            operation => owner.Tell(SceneMessageCMD.SelectionModelOperator, operation), owner.OnMenuClick);
        toggles.Bind();
        Operations.GetChild("solo")!.OnClick.Set(owner.SoloAction);
        Multi.OnClick.Set(context => TapMulti(context.ClickCount, toggleMulti));
        Head.GetChild("closeMessage")!.OnClick.Set(
            () => owner.SendMessageInModelView(FunctionID.All, SceneMessageCMD.CancelSelect, null));
        Head.UseAudioButton(Listen);
        Head.AddAudioEvent(PlayAudio);
        Grid.Bind(owner, closeMenu);
        // These are assigned, not added, so the owner reaches only the sheet that was bound last.
        owner.FayinPlayDown = Head.StopFayin;
        owner.FadeOtherBtnChoose = toggles.MarkFadeOthers;
        owner.RefreshOperaMenuStatus = toggles.Follow;
        owner.RefreshMultiSelectList = ShowSeveral;
        owner.ExitMultiChooseAction = LeaveSeveral;
    }

    public void InitData(ModelDetailData detail)
    {
        // Speech about the former structure ends before the names change.
        Head.ForceStopPlayAudio();
        MessageInfoData first = detail.MessageInfoDatas.FirstOrDefault() ?? new MessageInfoData();
        Head.ShowNames(first.Chinese, first.English, function.isHorizontal);
        // Names A and B with the text T give A#B#T; if the first menu is not a text, the result is
        // A#B#.
        reading = $"{first.Chinese}#{first.English}#{(detail.ModelMenuListData.FirstOrDefault()?.Data as TextContent)?.text}";
        // The audio button counts as an operation, so where it exists the row stays even in mode
        // Null.
        hasOperations = detail.operaMenuMode != OperaMenuModeChange.Null || Listen is not null;
        // The page is the mode's number less one, but at least 0: numbers 0 and 1 give page 0, and
        // 2 gives page 1.
        Operations.SetControllerIndex("menuModeChange", Math.Max(0, (int)detail.operaMenuMode - 1));
        if (Listen is not null)
        {
            // The row can be visible for the audio button alone, so solo is hidden separately.
            Operations.Show("solo", detail.operaMenuMode == OperaMenuModeChange.Normal);
        }
    }

    public void SetOperaAndMessageInfo(groupType type)
    {
        bool isSeveral = type == groupType.OnlyMessageInfo;
        Head.IsVisible = MenuList.IsVisible = !isSeveral;
        Several.IsVisible = isSeveral;
        Info.IsVisible = type == groupType.MessageInfoAndModelInfo;
        // Starts hidden for each type; ShowGrid turns it on afterwards.
        Grid.IsVisible = false;
        ShowOperations(true);
    }

    /// <summary>
    /// Without operations in the record, a request to show them, such as at the end of split mode,
    /// has no effect.
    /// </summary>
    public void ShowOperations(bool isShown) => Operations.IsVisible = isShown && hasOperations;

    public void ShowText(string text)
    {
        var words = (UiText)Info.GetChild("n0")!;
        words.Text = text.Trim();
        // Measured after the new text is set: a height of 200 stays 200, while 900 is cut to 640.
        Info.Height = Math.Min(words.Height, HighestText);
        Info.ScrollPane?.ScrollTop();
    }

    public void ShowGrid(ModelMenuItemData menu)
    {
        Info.IsVisible = false;
        Grid.IsVisible = true;
        Grid.InitData(menu);
    }

    public void SetInfoFontSize(int size)
    {
        var words = (UiText)Info.GetChild("n0")!;
        words.FontSize = size;
        // Setting the same text again fits the height to the new size, and also scrolls to the
        // top.
        ShowText(words.Text ?? "");
    }

    public void Reset()
    {
        toggles.Reset();
        Multi.IsSelected = false;
        ShowSeveral([]);
        Head.ForceStopPlayAudio();
    }

    private void PlayAudio()
    {
        // IsSpeaking has to hold the wanted state already: true starts the reading, false stops
        // it.
        if (Head.IsSpeaking)
        {
            Head.StartPlayAudio(reading);
        }
        else
        {
            Head.StopPlayAudio();
        }
    }

    private void TapMulti(int clicks, Action<bool> toggle)
    {
        if (clicks != 1)
        {
            Multi.IsSelected = !Multi.IsSelected; // the second click flipped it, but means nothing
            return;
        }

        toggle(Multi.IsSelected);
        // Reported when the mode is switched off as well as on.
        function.OnMenuClick(BuryKey.num_engine_rn_menu_multiple);
    }

    /// <summary>A touch on a row lets its part go.</summary>
    private void ShowSeveral(List<MultiItemData> parts)
    {
        // The argument must not be multiList itself, because Clear would empty it before it is
        // copied. The handler below builds a new list for this reason.
        multiList.Clear();
        multiList.AddRange(parts);
        ((UiList)Several.GetChild("multiList")!).Fill(parts, (row, part) =>
        {
            row.Text = part.title;
            row.Name = part.key;
            row.OnClick.Set(() =>
            {
                // The view is told first; the row is then removed here without waiting for an
                // answer.
                function.Tell(SceneMessageCMD.RemoveMultiSelect, part.key);
                ShowSeveral([.. multiList.Where(other => other.key != part.key)]);
            });
        });
    }

    private bool LeaveSeveral()
    {
        // Counted before the list is emptied.
        bool isSingle = multiList.Count == 1;
        ShowSeveral([]);
        return isSingle;
    }
}
