using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Lets the user choose a picture, makes it small and sends it to the server.</summary>
internal static class PhotoUpload
{
    private const int MostKilobytes = 32;

    /// <summary>Adds a picture to a page: tells it when to wait, and the address once the server has the picture.</summary>
    public static async Task Add(UiComponent page, Action<bool> wait, Action<string> taken)
    {
        UiController? permission = page.GetController("permissionInfo");
        permission?.SelectedIndex = 1;
        string? file = await Choose();
        permission?.SelectedIndex = 0;
        if (file is null || page.IsDisposed)
        {
            return;
        }

        string? address = null;
        wait(true);
        try
        {
            address = await Send(file);
        }
        finally
        {
            if (!page.IsDisposed)
            {
                wait(false);
            }
        }

        if (address is not null && !page.IsDisposed)
        {
            taken(address);
        }
    }

    /// <summary>The picture's file; none when the user chose nothing.</summary>
    private static async Task<string?> Choose()
    {
        string[] files = await SystemServices.Current.ChooseFiles(new FileQuestion("选择图片", "", false, HostPhotos.Pictures));
        if (files.Length == 0)
        {
            kelto_log.error_log("未选择图片");
            return null;
        }

        return files[0];
    }

    /// <summary>The picture's address on the server; none, after a toast, when it didn't get there.</summary>
    private static async Task<string?> Send(string file)
    {
        UiRoot.Current.ShowModalWait();
        try
        {
            if (await new ImageCompressor().CompressImageBytes(file, MostKilobytes, "JPG") is not { } small)
            {
                HttpTool.ToastMsg(PictureFile.IsTooLarge(file) ? "图片太大，请重新选择" : "这个文件不是图片，请重新选择");
                return null;
            }

            if (await Upload(small) is { Length: > 0 } address)
            {
                return address;
            }

            HttpTool.ToastMsg("图片上传失败，请稍后再试");
            return null;
        }
        finally
        {
            UiRoot.Current.CloseModalWait();
        }
    }

    private static async Task<string> Upload(byte[] small)
    {

        var done = new TaskCompletionSource<string>(TaskCreationOptions.RunContinuationsAsynchronously);
        Tick.StartRoutineInvoke(HttpHelper.UploadImg(small, url => done.TrySetResult(url)));
        return await done.Task;
    }
}
