using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Brings one item into the scene, from the catalogue, a bundle in the cache, or a saved piece.</summary>
internal static class ItemReading
{
    /// <summary>Always calls back once: with none when the item has its object, else with the reason.</summary>
    public static IEnumerator Load(LoadListItem item, SceneObject? parent, Action<string?> done)
    {
        string? error = null;
        if (item.modelView is { } view && parent is null)
        {
            error = $"{view} has nothing to put '{item.assetName}' under.";
        }
        else
        {
            switch (item.type)
            {
                case LoadListItem.Template:
                    item.loadHandle = Catalogue.Current.Create(item.assetName, parent);
                    yield return item.loadHandle;
                    item.sceneObject = item.loadHandle.Instance;
                    error = item.loadHandle.Error;
                    break;
                case LoadListItem.AssetBundle:
                    yield return LoadFromBundle(item, parent, reason => error = reason);
                    break;
                case LoadListItem.ModelFile:
                    yield return LoadPiece(item, parent);
                    break;
            }
        }

        done(error);
    }

    /// <summary>A bundle is read once; later items of its name get copies.</summary>
    private static IEnumerator LoadFromBundle(LoadListItem item, SceneObject? parent, Action<string> fail)
    {
        yield return null; // one object a frame; what is found after this is in use before anybody can let go of it
        item.abr = LoadTemplate.instance.FindBundleTemplate(item.assetName);
        if (item.abr is null)
        {
            Task<ITemplate> reading = Read(item);
            yield return Wait.For(reading);
            if (!reading.IsCompletedSuccessfully)
            {
                fail(reading.Exception?.GetBaseException().Message ?? "cancelled");
                yield break;
            }

            item.abr = reading.Result;
            if (LoadTemplate.instance.FindBundleTemplate(item.assetName) is { } known)
            {
                Close(item); // another load was faster
                item.abr = known;
            }
        }

        if (parent is { IsGone: true })
        {
            Close(item);
            fail("Its view has gone.");
            yield break;
        }

        if (!Guard.Run(item.assetName, () => item.sceneObject = item.abr.Make(parent)))
        {
            fail("It can't be made.");
        }
    }

    private static void Close(LoadListItem item)
    {
        item.assetBundle?.Close(alsoTemplates: true);
        item.assetBundle = null;
    }

    private static async Task<ITemplate> Read(LoadListItem item)
    {
        try
        {
            item.assetBundle = await Bundle.Open(item.loadPath);
            return await item.assetBundle.Read(item.assetName);
        }
        catch (Exception failure)
        {
            Close(item);
            if (failure is InvalidDataException)
            {
                Kelto_DirFiles.DelFile(item.loadPath); // damaged in the cache: the next opening fetches it again
            }

            throw;
        }
    }

    /// <summary>A cut piece that can't be read is left out; the model shows without it.</summary>
    private static IEnumerator LoadPiece(LoadListItem item, SceneObject? parent)
    {
        string path = item.loadPath;
        string name = item.assetName;
        Task<Template> reading = Task.Run(() => TemplateReader.Read(name, File.ReadAllBytes(path), _ => null));
        yield return Wait.For(reading);
        if (reading.IsCompletedSuccessfully && parent is not { IsGone: true })
        {
            Guard.Run(name, () =>
            {
                item.sceneObject = reading.Result.Make(parent);
                (item.modelView as FullAnatomyModelView)?.ShowCutPiece(name, item.sceneObject);
            });
        }
        else
        {
            kelto_log.error_log($"'{name}' can't be read: {reading.Exception?.GetBaseException().Message}");
        }
    }
}
