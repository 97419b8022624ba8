using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>One menu of the bar: a button for a group of entries.</summary>
public sealed class PEWAMenuItem
{
    private string chosenIcon = "";
    private string normalIcon = "";

    public PEWAMenuItem(UiButton button)
    {
        Button = button;
        button.OnClick.Set(clickMenu);
    }

    public UiButton Button { get; }

    public bool isChoosed { get; set; }

    /// <summary>Hears of every click.</summary>
    public Action<PEWAMenuItem>? CallBack { get; set; }

    /// <summary>None for the way back.</summary>
    public EntryGroup? data { get; private set; }

    public string type { get; init; } = "";

    public string Label => Button.Text ?? "";

    public InfoEntry? First => data?.FirstOrDefault();

    public void initData(EntryGroup group, Action<PEWAMenuItem> callback)
    {
        data = group;
        CallBack = callback;
        isChoosed = false;
        Button.Text = group.Key;
        SetSprites(First?.select_icon_url ?? "", First?.res_fy_icon_url ?? "", false);
    }

    public void clickMenu()
    {
        isChoosed = !isChoosed;
        CallBack?.Invoke(this);
    }

    /// <summary>Shows it as chosen or not; a picture that comes later takes its place in the present look.</summary>
    public void EnableSprite(bool chosen)
    {
        Button.IsSelected = chosen;
        Button.Icon = PackagedIcon.Of(chosen ? chosenIcon : normalIcon);
    }

    public void SetSprites(string chosen, string normal, bool isChosen)
    {
        (chosenIcon, normalIcon) = (chosen, normal);
        EnableSprite(isChosen);
    }

    public void Choose(bool isChosen)
    {
        isChoosed = isChosen;
        EnableSprite(isChosen);
    }
}
