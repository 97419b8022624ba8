using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>Reads a class code: through the camera, from a picture, or as pasted text.</summary>
public sealed class ScanCodeScene() : PickScene<string>(nameof(ScanCodeScene))
{
    /// <summary>The text of the code, wrapped as {"originalValue": …}; none when the user left without one.</summary>
    public static async Task<string?> ScanCodeAsync() => await new ScanCodeScene().Pick(AddScentType.Popup) is { Length: > 0 } text
        ? new JsonObject { ["originalValue"] = text }.ToJsonString()
        : null;

    protected override BaseSceneFunction MakePage() => new ScanCodeFunction(this);
}

public sealed class ScanCodeFunction(ScanCodeScene scene) : PageFunction(scene, ClassPageFunction.Package, "ScanCode")
{
    private DeviceCamera? camera;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        Page.On("_close", () => scene.Finish(null));
        Page.On("_picture", () => Guard.Follow(this, ReadPicture()));
        Page.On("_camera", () => Guard.Follow(this, WatchCamera()));
        Page.On("_confirm", TakeText);
        Page.Show("_camera", DeviceCamera.Names.Count > 0);
    }

    public override void Exit()
    {
        camera?.Dispose();
        base.Exit();
    }

    private void TakeText()
    {
        string text = Page.GetChild("_text")?.Text?.Trim() ?? "";
        if (text.Length == 0)
        {
            HttpTool.ToastMsg("请先粘贴班级码的文字");
            return;
        }

        Take(text);
    }

    /// <summary>Any other text leaves the dialog as it is, so that what was typed can be put right.</summary>
    private void Take(string text)
    {
        if (ChosenRows.IdOf(Json.Read(text)).Length > 0)
        {
            scene.Finish(text);
        }
        else
        {
            HttpTool.ToastMsg("这不是班级码");
        }
    }

    private async Task ReadPicture()
    {
        string[] files = await SystemServices.Current.ChooseFiles(new FileQuestion("选择班级码的图片", "", false, HostPhotos.Pictures));
        if (files.Length == 0)
        {
            return;
        }

        string? text = await Task.Run(() => Read(files[0]));
        if (!scene.IsOpen)
        {
            return;
        }

        if (text is null)
        {
            HttpTool.ToastMsg("图片里没有找到班级码");
            return;
        }

        Take(text);
    }

    private static string? Read(string file)
    {
        try
        {
            using Texture? picture = Texture.FromPicture(File.ReadAllBytes(file));
            return picture is null ? null : QrCode.Read(picture);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            return null;
        }
    }

    private async Task WatchCamera()
    {
        if (camera is not null || DeviceCamera.Open(DeviceCamera.Names[0], 1280, 720) is not { } opened)
        {
            return;
        }

        camera = opened;
        opened.Play();
        (Page as ScanCodeFgui)?.Camera = opened;
        string? text = null;
        while ((text = await QrCode.Watch(opened, but: text)) is not null && scene.IsOpen)
        {
            Take(text);
        }

        if (opened.IsAllowed == false)
        {
            HttpTool.ToastMsg("相机不可用，请选择图片或粘贴文字");
        }
    }
}

[CustomGComponent(ClassPageFunction.Package, "ScanCode")]
public sealed class ScanCodeFgui : CustomGComponent
{
    [BindingPath]
    private readonly UiLoader _view = null!;

    internal DeviceCamera? Camera { get; set; }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Camera?.Picture is { } picture && _view.Texture != picture)
        {
            _view.Texture = picture;
            _view.IsVisible = true;
        }
    }
}
