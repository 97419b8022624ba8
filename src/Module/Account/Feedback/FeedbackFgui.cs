using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Module.Opinions;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>An opinion for the makers: its kind, words, up to three photos, and a number to call back.</summary>
[CustomGComponent("Feedback(KF)", "Feedback")]
[CustomGComponent("Feedback", "Feedback")]
public sealed class FeedbackFgui : CustomGComponent
{
    private const int MostPhotos = 3;
    private const float SecondsToRead = 1.5f;

    private static readonly string[] types = ["功能不好用", "页面不好看", "功能有bug", "其他问题"];

    private readonly List<string> photos = [];

    [BindingPath]
    private readonly UiList typeList = null!;

    [BindingPath("n6")]
    private readonly UiInput content = null!;

    [BindingPath("n11")]
    private readonly UiList photoList = null!;

    [BindingPath("n17")]
    private readonly UiComponent contact = null!;

    [BindingPath("n18")]
    private readonly UiObject submit = null!;

    private UiInput Number => (UiInput)contact.GetChild("title")!;

    public override void InitPhysicalEvent() => FrameParams?.Function?.GetScene().Holds(() => string.Join('\n', photos));

    public void RefreshPhotoList() => photoList.ItemCount = Math.Min(photos.Count + 1, MostPhotos);

    public void RequestCommitSuggestions()
    {
        if (string.IsNullOrWhiteSpace(Number.Text) || string.IsNullOrWhiteSpace(content.Text))
        {
            HttpTool.ToastMsg("请填写手机号码和详细意见");
            (string.IsNullOrWhiteSpace(content.Text) ? content : Number).RequestFocus();
        }
        else if (!LoginFormChecker.CheckPhoneNumber(Number.Text))
        {
            Number.RequestFocus();
        }
        else
        {
            submit.IsEnabled = false;
            Dictionary<string, string> form = Form();
            FormWait.Send(
                "feedback",
                (done, failed) => HttpTool.HttpPostWithHeaderToken("/ultimate/app/personalCenter/pushMsg", done, failed, form),
                _ =>
                {
                    HttpTool.ToastMsg("提交反馈成功!");
                    FrameParams?.Function?.GetScene().TakeAsSaved();
                    Tick.AddTimeoutInvoke(() => PortraitPage.Leave(FrameParams?.Function), SecondsToRead);
                },
                error =>
                {
                    HttpTool.ToastMsg("提交反馈失败:" + SessionEnd.Reason(error));
                    submit.IsEnabled = true;
                });
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        typeList.ItemRenderer = (index, item) => item.Text = types[index];
        typeList.ItemCount = types.Length;
        typeList.SelectedIndex = 0;
        photoList.ItemProvider = index => index < photos.Count ? "ui://kgudlle8fxn1d" : "ui://kgudlle8fxn1h";
        photoList.ItemRenderer = ShowPhoto;
        submit.OnClick.Add(RequestCommitSuggestions);
        RefreshPhotoList();
    }

    private void ShowPhoto(int index, UiObject item)
    {
        if (index >= photos.Count)
        {
            ((PhotoAddBtn)item).AddPhoto = () => Guard.Follow(this, AddPhoto());
            return;
        }

        var photo = (PhotoItem)item;
        photo.SetIcon(photos[index]);
        photo.ImageOnClick = () => kelto_log.kelto_write_log("点击了图片" + index);
        photo.Delete = () =>
        {
            kelto_log.kelto_write_log("删除图片" + index);
            photos.RemoveAt(index);
            RefreshPhotoList();
        };
    }

    private Task AddPhoto() => PhotoUpload.Add(this, isWaiting => photoList.IsTouchable = !isWaiting, address =>
    {
        photos.Insert(0, address);
        RefreshPhotoList();
    });

    private Dictionary<string, string> Form()
    {
        string addresses = new JsonArray([.. photos.Select(photo => (JsonNode)photo)]).ToJsonString();
        return new Dictionary<string, string>
        {
            ["content"] = content.Text ?? "",
            ["contact"] = Number.Text ?? "",
            ["questionType"] = types[Math.Max(typeList.SelectedIndex, 0)],
            ["msgType"] = "public",
            ["business"] = NetInterface.business,
            ["plat"] = Api.GetPlatform(),
            ["devicePlat"] = "app",
            ["deviceInfo"] = $"手机型号:{RuntimeInformation.OSDescription},品牌Desktop,柯尔托软件版本{NewNetInterface.DotAppVersion}",
            ["imgJson"] = addresses,
            ["media"] = addresses,
        };
    }
}
