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
            ShowPicture((UiComponent)row, entry.icon_url);
            row.OnClick.Set(() => EngineMessageManager.Instance.changeSubmodel(entry.Text, AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        });
        active = root.IsOn = true;
        closeButton?.IsOn = true;
    }

    /// <summary>A picture fills its place; the sign of a kind of content stands small in it.</summary>
    private static void ShowPicture(UiComponent row, string address)
    {
        string picture = PackagedIcon.Of(address);
        bool isSign = picture != address;
        row.SetControllerIndex("kind", isSign ? 1 : 0);
        row.Icon = isSign ? "" : picture;
        ((UiLoader)((UiComponent)row.GetChild("sign")!).GetChild("picture")!).Url = isSign ? picture : "";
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
