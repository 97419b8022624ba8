using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The skeleton's item of the older right menu: off, the whole skeleton, or one of its details. Its buttons go between
/// the first two; commands reach the others.
/// </summary>
public sealed class GugeViewChange : Component
{
    internal const int LastView = 5;

    private static readonly string[] notices = ["", "enterZTR", "enterGXJG", "enterGXBZ", "enterGXXT", "enterQZD"];

    /// <summary>The details colour the bones, each in a way of its own; whoever shows them listens.</summary>
    private static readonly string[] looks = ["", "PT", "JG", "BZ", "XT", "QZD"];

    /// <summary>A detail begins: the name of its look.</summary>
    public static event Action<string>? OnChangeModelMat
    {
        add => World.Current.Single<Listeners>().ChangeLook += value;
        remove => World.Current.Single<Listeners>().ChangeLook -= value;
    }

    private sealed class Listeners
    {
        public Action<string>? ChangeLook { get; set; }
    }

    /// <summary>The view shown now.</summary>
    public int num { get; private set; }

    /// <summary>The last step.</summary>
    public int changenum { get; private set; }

    public int subLength { get; private set; } = 1;

    /// <summary>While a title is shown, steps at once do nothing.</summary>
    public bool isTittle { get; set; }

    public string name { get; private set; } = "";

    public RightMenuData rightMenuData { get; set; } = new();

    /// <summary>Sets the view without showing it. In views of bone details the item is fixed.</summary>
    public void ChangeState(int view, bool isBookmarkRecory)
    {
        subLength = 1;
        rightMenuData.nowLayerNo = num = Math.Clamp(view, 0, LastView);
        if (PublicData.instance.kevrNoun is { } noun
            && (noun.nounNo == "KEVR0001" || noun.sceneType is "ALL_START_STOP" or "ALL_BONE_STRUCTRURE" or "ALL_BONE_SIGN" or "ALL_BONE_Form"))
        {
            Item.MainButton.IsInteractive = false;
        }

        Refresh();
    }

    /// <summary>New content, or an old saved view: nothing is shown yet.</summary>
    public void Restart()
    {
        num = 0;
        subLength = 1;
        Refresh();
    }

    /// <summary>Only marks the view as chosen.</summary>
    public void ChooseView(int view, string name)
    {
        this.name = name;
        num = Math.Clamp(view, 0, LastView);
        Refresh();
    }

    /// <summary>One step; those to details are made a frame later.</summary>
    public void change(int step)
    {
        if (num + step > 1)
        {
            Run(StepLater(step));
        }
        else if (!isTittle && num + step >= 0)
        {
            Step(step);
        }
    }

    /// <summary>Goes to a view over all those between.</summary>
    internal void StepTo(int view)
    {
        while (num != view)
        {
            Step(Math.Sign(view - num));
        }
    }

    private RightMenuUIAnimation Item => Object.Get<RightMenuUIAnimation>()!;

    private IEnumerator StepLater(int step)
    {
        yield return null;
        if (num + step is >= 0 and <= LastView)
        {
            Step(step);
        }
    }

    private void Step(int step)
    {
        changenum = step;
        num += step;
        Refresh();
        Show();
        RightMenuUIcontroll.ShowNoModel(step < 0 && RightMenuUIcontroll.instance is { IsEverythingOff: true });
    }

    private void Show()
    {
        if (num <= 1)
        {
            UIFunction.instance?.leftMenuButton.Alive()?.IsOn = true;
        }

        switch (num)
        {
            case 0:
                rightMenuData.nowLayerNo = 0;
                RightMenuControll.instance?.ModelReduce(rightMenuData);
                break;
            case 1 when changenum > 0:
                rightMenuData.nowLayerNo++;
                RightMenuControll.instance?.ModelAdd(rightMenuData);
                break;
            case 1:
                Tell();
                break;
            default:
                Tell();
                rightMenuData.nowLayerNo = num;
                break;
        }
    }

    private void Tell()
    {
        kelto_log.kelto_write_log(notices[num]);
        EngineMessageManager.SendMessageToRN(notices[num], null, "");
        World.Single<Listeners>().ChangeLook?.Invoke(looks[num]);
    }

    private void Refresh()
    {
        Item.ShowShare(num);
        Item.addBtn.IsInteractive = num < subLength;
        Item.reduceBtn.IsInteractive = num > 0;
    }
}
