/*
 * Shows, chooses and hides the meridians of the older view and keeps the host informed. InitRMList
 * makes the buttons and notes each one's spheres in lawer; the buttons then call ShowJL and
 * ShowSelectJL, and CancelSelectJL and CancelJL on the way back. Two counts hold this together:
 * showNum for the meridians shown and ShowIndex for each group of spheres, so every showing needs
 * its matching cancel. The inner course and the covering parts belong to the chosen meridian and
 * are withdrawn when the choice changes.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Meridians: shown, chosen, their course within the body and what covers them.</summary>
public sealed partial class PEWACtrl
{
    /// <summary>The spheres of each button's meridian.</summary>
    private readonly Dictionary<int, List<string>> lawer = [];
    /// <summary>
    /// Raised by ShowJL and lowered by CancelJL; reaching 0 there announces that no meridian is
    /// left.
    /// </summary>
    private int showNum;
    private string neibuxunxingData = "";
    private bool isShowNeibu;
    private bool isZheDangYinCang;
    private string OldSelectLineName = "";

    /// <summary>Called when the covering parts are to go, and to come back.</summary>
    public event Action? HideZheDangYinCangActions;

    public event Action? ShowZheDangYinCangActions;

    /// <summary>The button of the chosen meridian.</summary>
    public JLRightMenuUICtrl? oldSelectJm { get; set; }

    /// <summary>One button for each meridian of the content that has a line. Points without one show from the start.</summary>
    public void InitRMList()
    {
        var others = new List<string>();
        lawer.Clear();
        PEWAUI.ClearRm();
        foreach (acu_group row in DBUtils._DBInstance.GetDataByProperty<acu_group>("select * from acu_group where group_no = ?", NounNo))
        {
            // A meridian that is unknown or numbered beyond LastLine has no line to show, so it
            // gets no button and only its spheres are collected.
            if (KeltoAcuJlBuweiDefined.GetInstance().GetJlListByJlNo(row.noun_no) is not { } meridian || meridian.JlId > LastLine)
            {
                others.AddRange(SpheresOf(row.noun_no));
                continue;
            }

            JLRightMenuUICtrl button = PEWAUI.InitRMPic(
                meridian.JlId - 1, row.noun_no, row.label_a, row.neibuxunxun, row.yincangzhedang);
            button.Button.OnClick.Set(button.ClickControllBtn);
            lawer[button.num] = SpheresOf(row.noun_no);
        }

        // With a point list the loose spheres aren't shown here; otherwise the column appears only
        // if at least one button was made.
        if (!HasPointList)
        {
            PEWAUI.SetShown(lawer.Count > 0);
            ShowAcuList(others);
        }
    }

    /// <summary>The template outlives the view that showed it last.</summary>
    private void HideAll(ACUData data)
    {
        SceneObject[] things = [.. data.acuLineList, .. data.acuLineCuList, .. data.acuGDFCF, .. data.acuBJD];
        Array.ForEach(things, thing => thing.IsOn = false);
        // Several spheres can share a group, so Distinct resets each group once. ShowIndex has to
        // return to 0, or counts from an earlier showing would keep spheres on.
        foreach (acuParentCtrl group in data.qiu.Select(GroupOf).OfType<acuParentCtrl>().Distinct())
        {
            group.ShowIndex = 0;
            group.pai?.IsOn = false;
            group.pai?.Get<ModelBtoHigh>()?.BecomeNormal();
            group.qiu.ForEach(sphere => sphere.IsOn = false);
            group.zhen.ForEach(needle => needle.IsOn = false);
        }
    }

    public void ShowJL(int num, int lineNum)
    {
        showNum++;
        LeaveInnerCourse();
        ShowAcuList(lawer.GetValueOrDefault(num) ?? []);
        Line(acuData?.acuLineList, lineNum)?.IsOn = true;
    }

    public void CancelJL(int num, int lineNum)
    {
        showNum--;
        // Mirrors ShowAcuList, which counts a group once for each named sphere. If two shown
        // meridians each name one sphere of a group, ShowIndex is 2; hiding the first leaves 1 and
        // the group stays, hiding the second gives 0 and it goes. Adding Distinct to one side only
        // would upset this.
        foreach (SceneObject sphere in Spheres(lawer.GetValueOrDefault(num) ?? []))
        {
            acuParentCtrl group = GroupOf(sphere)!;
            group.ShowIndex--;
            if (group.ShowIndex > 0 || NounNo == OnlyMeridian)
            {
                continue;
            }

            // The selected point is about to vanish, so the host hears "blank" and the selection
            // is dropped first.
            if (sphere == thisacuT)
            {
                Tell("blank", null);
                CancelSelectAcu();
                ForgetPoints();
            }

            group.qiu.ForEach(spot => spot.IsOn = false);
            group.pai?.IsOn = false;
        }

        Line(acuData?.acuLineList, lineNum)?.IsOn = false;
        // With the last meridian gone the covering parts come back, and both the listeners inside
        // and the host are told.
        if (showNum == 0)
        {
            ShowZheDangYinCangActions?.Invoke();
            Messenger.Broadcast(MsgType.EmptyJM);
            Tell("EmptyJM", null);
        }
    }

    public void ShowSelectJL(int num, int lineNum)
    {
        CancelSelectAcu();
        if (oldSelectJm is { } last)
        {
            // Has to run before ChangeHalfBlue, which unsubscribes the last button; afterwards its
            // covering parts would no longer hear the call and would stay hidden.
            ShowZheDangYinCangActions?.Invoke();
            last.ChangeHalfBlue(true);
        }

        LeaveInnerCourse();
        Choose(lineNum, true);
        // The number serves as an index, so it must be the button's place in jlRightMenuList. The
        // course is set only now, because releasing the last button went through CancelSelectJL,
        // which empties it.
        JLRightMenuUICtrl button = PEWAUI.jlRightMenuList[num];
        neibuxunxingData = button.neibuxunxingData;
        ShowTool("NeiBu", neibuxunxingData.Length > 0);
        ShowBottomJLMessage(button.lineName);
    }

    public void CancelSelectJL(int num, int lineNum)
    {
        // Puts the thin line back, so the meridian stays shown until CancelJL.
        Choose(lineNum, false);
        LeaveInnerCourse();
        neibuxunxingData = "";
        ShowTool("NeiBu", false);
        Messenger.Broadcast(MsgType.CancelSelectLine);
        Tell("consoleSelectLineName", new JsonObject { ["AcuMessage"] = PEWAUI.jlRightMenuList[num].lineName });
    }

    /// <summary>The title of the list of points; lines are counted from 1.</summary>
    public void SetJlChooseOrUnChoose(int lineNum, string neibuxunxing, bool active)
    {
        Choose(lineNum - 1, active);
        // Without a choice the text is emptied, which also hides the tool in the next step.
        neibuxunxingData = active ? neibuxunxing : "";
        ShowTool("NeiBu", neibuxunxingData.Length > 0);
        if (active)
        {
            ShowBottomJLMessage(NounNo);
        }
    }

    /// <summary>Shows acupoints without their line.</summary>
    public void ShowAcuList(IEnumerable<string> names)
    {
        foreach (acuParentCtrl group in Spheres(names).Select(GroupOf).OfType<acuParentCtrl>())
        {
            // Counts on every call, even if the group is already on. Names without a sphere have
            // dropped out before this.
            group.ShowIndex++;
            group.qiu.ForEach(sphere => sphere.IsOn = true);
            Paint(group, acuData!.blueSphere);
            group.pai?.IsOn = true;
        }
    }

    public void ShowJLWithName(string lineName)
    {
        List<JLRightMenuUICtrl> meant = PEWAUI.jlRightMenuList.FindAll(button => button.lineName == lineName);
        // Show acts on Black buttons only, so a chosen meridian of that name stays chosen.
        meant.ForEach(button => button.Show());
        tempLineName = meant.Count > 0 ? lineName : "";
    }

    public void ShowBottomJLMessage(string lineName)
    {
        CancelSelectAcu();
        var data = new JsonObject { ["AcuMessage"] = lineName };
        Messenger.Broadcast(MsgType.selectLineName, data);
        // The host gets a copy of its own, as a JsonNode can have only one parent and the first
        // object has already gone to the listeners.
        Tell("selectLineName", data.DeepClone() as JsonObject);
        OldSelectLineName = lineName;
        (thisacuT, thisacu) = (null, null);
    }

    /// <summary>Chooses meridians by their numbers, parted by commas.</summary>
    public void SearchJL(string names)
    {
        // Clicking a Blue button would hide its meridian, so the buttons are reset before the
        // clicks. Each click releases the one before: "A,B" leaves B chosen and A merely shown.
        ResetRm();
        if (!HasPointList)
        {
            foreach (string name in names.Split(','))
            {
                PEWAUI.jlRightMenuList.Find(button => button.lineName == name)?.ClickControllBtn();
            }
        }
    }

    /// <summary>Switches the course within the body on or off.</summary>
    public void ShowNeiBu()
    {
        // Leaves before the flag is turned, so isShowNeibu can't say "on" when there is nothing to
        // show it with.
        if (ModelControll.instance is not { } registry)
        {
            return;
        }

        isShowNeibu = !isShowNeibu;
        MarkTool("NeiBu", isShowNeibu);
        if (!isShowNeibu)
        {
            registry.ResetAllModels(false);
            Tell("cancleNeiBu", null);
            return;
        }

        // Has to come first, since it would also hide the parts of the course that are switched on
        // next.
        registry.HideAllModel();
        foreach (string part in neibuxunxingData.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            registry.Hidemodel(part, true);
        }

        foreach (string skin in ACULineManager.skinList)
        {
            registry.Fedamodel(skin);
        }
    }

    public void ZheDangYinCangBtn()
    {
        isZheDangYinCang = !isZheDangYinCang;
        SetZheDangYinCangBtnState(isZheDangYinCang);
        (isZheDangYinCang ? HideZheDangYinCangActions : ShowZheDangYinCangActions)?.Invoke();
    }

    public void SetZheDangYinCangBtnState(bool selected) => MarkTool("ZheDangYinCang", selected);

    /// <summary>
    /// A missing array or a number out of range gives null, which the callers pass over.
    /// </summary>
    private static SceneObject? Line(SceneObject[]? lines, int number) => lines?.ElementAtOrDefault(number);

    private static List<string> SpheresOf(string meridian) =>
        ContentRows.Read(row => row.Text(0), "select qiu from acu_noun_submodel where no = ? order by rowid", meridian);

    private static void Tell(string name, JsonObject? data) => EngineMessageManager.Instance.SendMessageToRN(
        new EngineMessage { name = name, data = data, callBack = answer => Log.Info("message : " + answer) });

    private void LeaveInnerCourse()
    {
        // ShowNeiBu is a toggle, so it may be called only while the course is on; otherwise this
        // would open it.
        if (isShowNeibu)
        {
            ShowNeiBu();
        }
    }

    /// <summary>The thick line takes the place of the thin one.</summary>
    private void Choose(int lineNum, bool isChosen)
    {
        // Undoing a choice switches the thin line on, so a caller that wants the meridian gone has
        // to switch it off afterwards, as CancelJL does.
        Line(acuData?.acuLineList, lineNum)?.IsOn = !isChosen;
        Line(acuData?.acuLineCuList, lineNum)?.IsOn = isChosen;
    }

    private IEnumerable<SceneObject> Spheres(IEnumerable<string> names) =>
        names.Select(name => acuData?.qiu.Find(sphere => sphere.Name == name)).OfType<SceneObject>();
}
