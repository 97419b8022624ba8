/*
 * Wires the buttons and fields of the panel to three components that it adds to its own object:
 * one reviews views and landmarks, one walks through parts, one takes a typed list of names.
 * Buttons copy field texts into a component and then call it; results come back through labels,
 * fields and messages. Per frame the panel passes the keyboard on to the first two, unless someone
 * is typing.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A button for each tool of the content team. It stays open while views change under it.</summary>
public sealed class DeveloperPanel : PanelStack.BasePanel
{
    private KeyCodeTestOpera review = null!;
    private CheckModel check = null!;
    private SelectModelInPanel parts = null!;

    protected override void Created()
    {
        review = Object.Add<KeyCodeTestOpera>();
        check = Object.Add<CheckModel>();
        parts = Object.Add<SelectModelInPanel>();
        Bind("Title/Close", () => PanelStack.UIManager.Instance.PopPanel());
        BindReview();
        BindCheck();
        Bind("Parts/Confirm", () =>
        {
            parts.inputText = Field("Parts/Names").Text;
            parts.Confirm();
        });
        Part("Parts/Multi").Add<EnterMutiClick>();
        Field("Landmark/Id").Text = review.bzjgId;
        // Set before onChangge, which calls it at once and so fills the labels for the first time.
        check.Changed = ShowPart;
        check.onChangge(0);
    }

    protected override void FrameTick()
    {
        // Letters and arrows typed into a field would otherwise also step through views and parts.
        if (!Object.AllBelow<CanvasInput>().Any(field => field.Field is { IsFocused: true }))
        {
            review.CheckInputMethod();
            check.InputListener();
        }
    }

    private void BindReview()
    {
        Bind("View/Open", () =>
        {
            // The number goes in first, as FocusShiTu opens what shituNO holds. It also finds that
            // number's place in the review list, so Previous and Next go on from there.
            review.shituNO = Field("View/Noun").Text;
            review.FocusShiTu(true);
        });
        Bind("View/Previous", () => Step(-1, "已经是第一个了，不能上一个了"));
        Bind("View/Next", () => Step(1, "已经是最后一个了，不能下一个了"));
        Bind("ViewMore/Record", RecordView);
        // The assignment's value is the new setting, so the button's mark and the setting can't
        // drift apart.
        Bind("ViewMore/Keys", () => Mark("ViewMore/Keys", review.CheckChangeQuickCodeOpen = !review.CheckChangeQuickCodeOpen));
        Bind("ViewMore/Older", () => Mark("ViewMore/Older", review.isOldFrameWork = !review.isOldFrameWork));
        Bind("ViewMore/Online", () => Guard.Follow(this, review.TestLoadNounInfo(Field("View/Noun").Text)));
        Bind("Landmark/Show", ShowLandmark);
        Bind("Landmark/Save", () =>
        {
            review.bzjgId = Field("Landmark/Id").Text;
            // Without a camera tool the call yields null, which counts as nothing recorded.
            bool isWritten = CameraParamsOpera.instance?.UpdateJGBZcameraParams() ?? false;
            HttpTool.ToastMsg(isWritten ? $"已记录：{review.bzjgId}" : "没有可以记录的标志");
        });
        Bind("Landmark/Game", review.GameUIShow);
        Bind("Landmark/Back", review.Back);
    }

    private void BindCheck()
    {
        // Adding 1 is enough, as onChangge wraps after the last system.
        Bind("Model/Category", () => check.onChangge(check.indexRight + 1));
        Bind("Model/Up", () => check.Move(-1));
        Bind("Model/Down", () => check.Move(1));
        Bind("Model/Remark", () => ShowRemark(true));
        Bind("Model/Copy", check.copy);
        Bind("RemarkPanel/row/Save", () =>
        {
            // The field's text reaches the component just here, before saveErrData checks and
            // sends it.
            check.reamrk = Field("RemarkPanel/RemarkInput").Text;
            check.saveErrData();
        });
        // Empties field and stored remark together; Cancel hides the panel and leaves the text for
        // the next time.
        Bind("RemarkPanel/row/Clear", () => Field("RemarkPanel/RemarkInput").Text = check.reamrk = "");
        Bind("RemarkPanel/row/Cancel", () => ShowRemark(false));
    }

    private void Step(int by, string atEnd)
    {
        review.Step(by, atEnd);
        // The field follows the review: after a step it shows the new number, at an end the one
        // that stays current.
        Field("View/Noun").Text = review.shituNO;
    }

    /// <summary>Of the view that is open, also when it wasn't opened here.</summary>
    private void RecordView()
    {
        // The number comes from the current scene's temporary content, else from the shared
        // content, else it is empty. It replaces the one typed or stepped to, so the message names
        // the view that is open.
        review.shituNO = SceneManagement.instance.getCurrentScene()?.tempNoun?.nounNo ?? PublicData.instance.kevrNoun?.nounNo ?? "";
        bool isWritten = CameraParamsOpera.instance?.UpdateShiTucameraParams() ?? false;
        HttpTool.ToastMsg(isWritten ? $"已记录：{review.shituNO}" : "没有可以记录的视图");
    }

    private void ShowLandmark()
    {
        if (int.TryParse(Field("Landmark/Id").Text, out int id))
        {
            review.TestBZJG(id);
        }

        // TestBZJG leaves the former row in place when it finds none, so the id is compared. If
        // 3510 was shown and 9999 doesn't exist, the row still says 3510 and the message appears
        // instead of a camera change.
        if (review.KevrBzjg is { } row && row.id == id)
        {
            CameraParamsOpera.instance?.ChangeBzjgScene(row);
        }
        else
        {
            HttpTool.ToastMsg("没有这个标志");
        }
    }

    private void ShowRemark(bool isShown)
    {
        // The flag also stops CheckModel's arrow keys while the panel is open. ShowPart then makes
        // the panel's visibility follow it.
        check.RemarkPanelActive = isShown;
        ShowPart();
    }

    /// <summary>
    /// Redraws everything that depends on CheckModel from its present state, so it can be called
    /// after any change.
    /// </summary>
    private void ShowPart()
    {
        Part("Model/Category").Get<CanvasButton>()!.Text = check.Category;
        (string name, string chinese) = check.Current;
        Part("smName").Get<CanvasText>()!.Text = $"{name}   {chinese}";
        Part("RemarkPanel/RemarkChName").Get<CanvasText>()!.Text = $"{name}   {chinese}";
        Part("RemarkPanel").IsOn = check.RemarkPanelActive;
    }

    private void Mark(string path, bool isOn) => OlderCanvas.Mark(Part(path).Get<CanvasButton>(), isOn);

    /// <summary>
    /// Paths are relative to "Card/" and have to exist: a wrong one fails in the callers with a
    /// null reference.
    /// </summary>
    private SceneObject Part(string path) => Object.Find("Card/" + path)!;

    private CanvasInput Field(string path) => Part(path).Get<CanvasInput>()!;

    private void Bind(string path, Action press) => Part(path).Get<CanvasButton>()!.OnClick.Set(press);
}
