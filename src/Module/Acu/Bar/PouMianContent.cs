using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// A cross-section with the list of its regions. A chosen region lights up on it. Pictures come late: only those of the
/// present section and region are shown.
/// </summary>
public sealed class PouMianContent : Component
{
    private readonly ResRelationDaoImpl relations = new();
    private CanvasImage BasicImg = null!;
    private CanvasImage SplitImg = null!;
    private SceneObject pictures = null!;
    private string section = "";
    private string region = "";
    private Action<string, string>? CallBack;

    public bool active { get; private set; }

    /// <summary>The list of regions.</summary>
    public SceneObject ScrollView { get; private set; } = null!;

    /// <summary>Landscape only; the other form leaves by the bar's way back.</summary>
    public SceneObject? BackBtn { get; private set; }

    /// <summary>Told by the way back whether a region was chosen.</summary>
    public Action<bool>? BackBtnAction_H { get; set; }

    /// <summary>A region was chosen since the last step back.</summary>
    public bool clickState { get; private set; }

    private UiList listView => ScrollView.Shown<UiList>()!;

    /// <summary>Finds the view's parts. Its object is off until a section opens.</summary>
    public static PouMianContent On(SceneObject panel)
    {
        SceneObject root = panel.Find("PouMian")!;
        if (root.Get<PouMianContent>() is { } known)
        {
            return known;
        }

        PouMianContent made = root.Add<PouMianContent>();
        made.pictures = root.Find("Frame/Pictures")!;
        made.BasicImg = made.pictures.Find("BasicImg")!.Get<CanvasImage>()!;
        made.SplitImg = made.pictures.Find("SplitImg")!.Get<CanvasImage>()!;
        made.ScrollView = root.Find("Scroll View")!;
        made.BackBtn = root.Find("BackBtn");
        made.ScrollView.Add<AboveBar>();
        root.Add<ModelOprea>().model = made.pictures;
        root.OnClick("BackBtn", made.GoBack);
        return made;
    }

    /// <param name="number">The section's number.</param>
    /// <param name="callback">Told the key and the name of a chosen region.</param>
    public void initData(string number, Action<string, string>? callback)
    {
        (section, region, CallBack) = (number, "", callback);
        Clear();
        pictures.Get<CanvasRect>()!.AnchoredPosition = Vector2.Zero;
        pictures.Place.LocalScale = Vector3.One;
        active = Object.IsOn = ScrollView.IsOn = true;
        Load(number, BasicImg, () => section == number && region.Length == 0, () => FillList(number));
    }

    public void close()
    {
        if (Object.IsGone)
        {
            return;
        }

        active = Object.IsOn = false;
        section = region = "";
        Clear();
    }

    public void ClickItemSync(string key, string name)
    {
        (region, clickState) = (key, true);
        foreach (UiButton row in listView.Children.OfType<UiButton>())
        {
            row.IsSelected = row.Name == key;
        }

        CallBack?.Invoke(key, name);
        Load(key, SplitImg, () => region == key, null);
    }

    private void GoBack()
    {
        bool wasChosen = clickState;
        clickState = false;
        BackBtnAction_H?.Invoke(wasChosen);
    }

    private void Clear()
    {
        foreach (CanvasImage image in (CanvasImage[])[BasicImg, SplitImg])
        {
            image.Texture?.Dispose();
            image.Texture = null;
            image.Object.IsOn = false;
        }

        listView.Empty();
    }

    private void FillList(string number)
    {
        foreach (Dictionary<string, object?> row in relations.getFaultRGBList(number))
        {
            string key = StringUtils.ToStr(row["rgb_key"]);
            string name = StringUtils.ToStr(row["name"]);
            var button = (UiButton)listView.AddItemFromPool()!;
            (button.Name, button.Text) = (key, name);
            button.OnClick.Set(() => ClickItemSync(key, name));
        }
    }

    private void Load(string name, CanvasImage target, Func<bool> isWanted, Action? shown)
    {
        EngineMessageManager.ShowLoading(true, 0, LOAD_STATE.WAIT);
        Kelto_DirFiles.DownLoadImageSync($"{ServerAddresses.Current.Content}poumian/v5/{name}.png", texture =>
        {
            EngineMessageManager.ShowLoading(false, 1, LOAD_STATE.NULL);
            if (Object.IsGone || !active || !isWanted())
            {
                texture.Dispose();
                return;
            }

            target.Texture?.Dispose();
            target.Texture = texture;
            target.Object.IsOn = true;
            shown?.Invoke();
        });
    }
}
