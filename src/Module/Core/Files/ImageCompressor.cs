using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Makes a picture small enough to send, by lowering its quality step by step. Small ones are written anew, too: so
/// nothing goes out that is no picture, nor what a camera notes beside it.
/// </summary>
public sealed class ImageCompressor
{
    private const int BestQuality = 90;
    private const int Floor = 10;

    /// <summary>None when there is no such file or it is no picture.</summary>
    public async Task<byte[]?> CompressImageBytes(string? sourceImage, int targetSizeInKB, string format = "JPG")
    {
        if (string.IsNullOrEmpty(sourceImage))
        {
            Log.Error("源图片路径为空");
            return null;
        }

        if (!File.Exists(sourceImage))
        {
            Log.Error("文件不存在: " + sourceImage);
            return null;
        }

        try
        {
            return await CompressImageBytesAsync(await File.ReadAllBytesAsync(sourceImage), targetSizeInKB, format);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error("压缩图片时出错: " + failure.Message);
            return null;
        }
    }

    public async Task<byte[]?> CompressImageBytesAsync(byte[]? imageData, int targetSizeInKB, string format = "JPG")
    {
        if (imageData is null or { Length: 0 })
        {
            Log.Error("输入的图片数据为空");
            return null;
        }

        bool isJpeg = format.ToUpperInvariant() is "JPG" or "JPEG";
        return await Task.Run(() => Shrink(imageData, targetSizeInKB * 1024L, isJpeg));
    }

    private static byte[] Shrink(byte[] imageData, long target, bool isJpeg)
    {
        using Texture picture = Texture.FromPicture(imageData) ?? throw new InvalidDataException("no picture");
        if (imageData.Length <= target && PictureFile.ToPng(picture) is { } exact && exact.Length <= target)
        {
            return exact; // with what is transparent in it
        }

        byte[] bytes = PictureFile.ToJpeg(picture, BestQuality);
        for (int quality = BestQuality; quality > Floor && bytes.Length > target; quality -= 10)
        {
            bytes = isJpeg ? PictureFile.ToJpeg(picture, quality) : PictureFile.ToPng(picture);
            Log.Info($"质量: {quality}%, 大小: {bytes.Length / 1024}KB / 目标: {target / 1024}KB");
        }

        if (bytes.Length > target)
        {
            Log.Warning($"无法压缩到目标大小。最终大小: {bytes.Length / 1024}KB / 目标: {target / 1024}KB");
        }

        return bytes;
    }
}
