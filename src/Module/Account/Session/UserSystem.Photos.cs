using System.Text.Json.Nodes;

namespace Kelto.Module;

public sealed partial class UserSystem
{
    private Action<List<ImageInfo>>? _pickPhotoCallback;

    /// <summary>Asks the host for photos; a newer request takes the place of a waiting one.</summary>
    public void PickPhoto(int totalNum, Action<List<ImageInfo>>? onComplete)
    {
        var request = new JsonObject { ["Total"] = totalNum };
        kelto_log.kelto_write_log(request.ToJsonString());
        _pickPhotoCallback = onComplete;
        EngineMessageManager.SendMessageToRN("OpenImages", request, "message : ");
    }

    /// <summary>The host's answer; an empty one leaves the request waiting.</summary>
    public void SetPhotos(string? data)
    {
        if (StringUtils.isNull(data))
        {
            return;
        }

        JsonNode? answer = Json.Read(data);
        if (answer is null)
        {
            kelto_log.error_log("The picked photos can't be read.");
        }

        List<ImageInfo> photos =
            [.. answer.ListOf("Infos").Select(info => new ImageInfo("", info.TextOf("url"), info.TextOf("width"), info.TextOf("height")))];
        photos.ForEach(photo => kelto_log.kelto_write_log($"{photo.localUrl} {photo.width} {photo.height}"));
        Action<List<ImageInfo>>? waiting = _pickPhotoCallback;
        _pickPhotoCallback = null;
        waiting?.Invoke(photos);
    }
}
