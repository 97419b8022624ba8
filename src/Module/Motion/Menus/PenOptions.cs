using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Pen, colour and thickness in the menu of a motion. Choices stay for the menu's life and are told at once.</summary>
internal sealed class PenOptions
{
    private const int LightPen = 0;

    /// <summary>Closed and open for the light pen, then for the others.</summary>
    private static readonly string[] IconURL =
        ["ui://ma7e3e1squ5i5g", "ui://ma7e3e1squ5i5h", "ui://ma7e3e1slje46b", "ui://ma7e3e1slje46c"];

    private readonly MotionTreeMenu menu;
    private readonly UiComponent page;
    private readonly int[] choices;

    /// <param name="menu">Tells what was chosen.</param>
    /// <param name="page">Has the buttons.</param>
    /// <param name="before">Those of the page in its other form, whose choices go on.</param>
    public PenOptions(MotionTreeMenu menu, UiComponent page, PenOptions? before = null)
    {
        (this.menu, this.page) = (menu, page);
        (choices, Row) = (before?.choices ?? [0, 0, 0], before?.Row);
        Bind(0, SceneMessageCMD.ChoosePenMode, "n69", "n70", "n71");
        Bind(1, SceneMessageCMD.ChoosePenColor, "n75", "n76", "n77", "n78", "n79", "n80");
        Bind(2, SceneMessageCMD.ChooseThickness, "n82", "n83", "n84");
    }

    /// <summary>The row that opens the options.</summary>
    public UiTreeNode? Row { get; set; }

    /// <summary>The three places, joined by "#".</summary>
    public string Choice => string.Join('#', choices);

    public string Icon(bool isOpen) => IconURL[(choices[0] == LightPen ? 0 : 2) + (isOpen ? 1 : 0)];

    public void ShowIcon(bool isOpen) => Row?.Icon = Icon(isOpen);

    private void Bind(int group, SceneMessageCMD command, params string[] names)
    {
        UiButton[] buttons = [.. page.Children.OfType<UiButton>().Where(button => names.Contains(button.Name))];
        for (int i = 0; i < buttons.Length; i++)
        {
            int place = i;
            buttons[i].IsSelected = i == choices[group];
            buttons[i].OnClick.Set(() =>
            {
                choices[group] = place;
                Array.ForEach(buttons, button => button.IsSelected = button == buttons[place]);
                if (group == 0)
                {
                    ShowIcon(isOpen: true);
                    NameGroups(buttons[place]);
                }

                menu.SendMessageInModelView(FunctionID.All, command, $"{place}");
            });
        }

        if (group == 0 && choices[0] > 0)
        {
            NameGroups(buttons[choices[0]]);
        }
    }

    private void NameGroups(UiButton pen)
    {
        page.Write("n73", pen.Text + "颜色");
        page.Write("n74", pen.Text + "粗细");
    }
}
