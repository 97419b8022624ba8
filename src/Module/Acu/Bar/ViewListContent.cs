using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Related contents, each with its picture. A touch opens one over the scene.</summary>
public sealed class ViewListContent(SceneObject root, SceneObject? closeButton)
{
    public bool active { get; private set; }

    public SceneObject Content => root;

    private UiList list => root.Shown<UiList>()!;

    public void initData(EntryGroup rows, PEWAMenuItem item)
    {
        if (!item.isChoosed)
        {
            close();
            return;
        }

        list.Fill(rows, static (row, entry) =>
        {
            row.Text = entry.title;
            row.Icon = PackagedIcon.Of(entry.icon_url);
            row.OnClick.Set(() => EngineMessageManager.Instance.changeSubmodel(entry.Text, AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        });
        active = root.IsOn = true;
        closeButton?.IsOn = true;
    }

    public void close()
    {
        if (active)
        {
            closeButton.Alive()?.IsOn = false;
        }

        active = false;
        root.Alive()?.IsOn = false;
    }
}
