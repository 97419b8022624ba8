/*
 * Saves cuts in a folder named by the time, packs it, and uploads the archive. Send is a
 * coroutine: it first gathers trees and pictures from the scene, then lets Write put them on disk
 * in another thread, and waits before packing. A step that fails keeps the later ones from
 * running, and the address left empty becomes the answer null.
 */
using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Brings the cuts of a view to the server, for a mark to remember: a folder of pieces and pictures, packed.</summary>
internal sealed class CutUpload(IReadOnlyList<CutModel> cuts)
{
    private const int Quality = 90;

    /// <summary>
    /// Fixed when the object is made, so that folder, archive and record agree on one name.
    /// </summary>
    private readonly string timeStamp = DateTimeOffset.UtcNow.ToUnixTimeSeconds().ToString(System.Globalization.CultureInfo.InvariantCulture);

    private string Folder => PublicData.instance.cutMeshPath.TrimEnd('/') + "/" + timeStamp;

    /// <summary>Always answers: with the record of the cuts, or with none when one of the steps has failed.</summary>
    public IEnumerator Send(Action<MarkerCutEntity?> done)
    {
        var record = new MarkerCutEntity { timeStamp = timeStamp };
        // Name and face count in turn, each followed by a comma: "A" with two faces and "B" with
        // one give "A,2,B,1,".
        record.cutList = string.Concat(cuts.Select(cut => $"{cut.father.Name},{cut.cutfaceList.Count},"));
        (string Name, TemplateNode Piece)[] pieces = [.. cuts.Select(cut => (cut.father.Name, CutPieceFile.Describe(cut)))];
        (string Name, Texture Picture)[] pictures = [.. cuts.SelectMany(cut => cut.cutfaceList).Select(PictureOf).OfType<(string, Texture)>()];
        // Both arrays are filled by now, so the other thread gets finished lists and doesn't walk
        // the cuts itself.
        Task writing = Task.Run(() => Write(pieces, pictures));
        yield return Wait.For(writing);
        bool isPacked = false;
        string archive = Folder + ".zip";
        if (writing.IsCompletedSuccessfully)
        {
            yield return Kelto_DirFiles.ZipFileAsync(Folder, archive, isDone => isPacked = isDone);
        }
        else
        {
            kelto_log.error_log($"The cuts can't be saved: {writing.Exception?.GetBaseException().Message}");
        }

        // Only after packing, which reads the folder; it goes even when packing failed. The
        // archive lies beside it and stays for the upload.
        Guard.Run(Folder, () => Directory.Delete(Folder, recursive: true));
        if (isPacked)
        {
            yield return HttpTool.UploadFile(
                archive, timeStamp + ".zip", HttpTool.FileType.CUT, address => record.zipUrl = address, size => record.zipSize = size);
        }

        done(string.IsNullOrEmpty(record.zipUrl) ? null : record);
    }

    /// <summary>
    /// A face without tissue or picture gives null, which OfType in Send drops.
    /// </summary>
    private static (string Name, Texture Picture)? PictureOf(SceneObject face) =>
        face.Get<CullFaceVectorMono>()?.tissue?.MainTexture is { } picture ? (face.Name, picture) : null;

    private void Write((string Name, TemplateNode Piece)[] pieces, (string Name, Texture Picture)[] pictures)
    {
        Directory.CreateDirectory(Folder);
        foreach ((string name, TemplateNode piece) in pieces)
        {
            using FileStream file = File.Create($"{Folder}/{name}.fbx");
            TemplateWriter.Write(piece, file);
        }

        foreach ((string name, Texture picture) in pictures)
        {
            File.WriteAllBytes($"{Folder}/{name}.png", PictureFile.ToJpeg(picture, Quality)); // readers go by the content, not by the name
        }
    }
}
