/*
 * Decides which loaded assets can be let go, in three ways. checkLoadedTemplateandUnload looks at
 * one name per call and counts how often it was found unused; UnloadOldView clears after an older
 * view; UnloadForNewView and UnloadAllBut clear what a new request doesn't name. They all end in
 * LoadedAssets.Unload by name, which takes the asset from all its users, and all spare the names
 * in template_resident_list1.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>When assets of earlier views may go.</summary>
public sealed partial class LoadTemplate
{
    private const int MAXTemplateTimes = 3;

    /// <summary>Main scenes that a new view may clear.</summary>
    private static readonly HashSet<string> clearedMainScenes =
    [
        "ACU", "MODELS", "CFD", "KAYA", "ALL_BONE_SIGN", "ALL_START_STOP", "ALL_BONE_STRUCTRURE", "CirculatorySystem",
        "CranialNerve", "NerveConduction", "YOGA_ANIMATION", "DZFX", "TEXTBOOK_PSJ", "PSJ", "JGCS",
    ];

    /// <summary>Details that are shown together with the main scene's parts.</summary>
    private static readonly HashSet<string> sharingSubScenes =
    [
        "GUANJIE_ANIMATION", "BONE_SIGN", "BONE_STRUCTRURE", "START_STOP", "ARTERY_SUPPORT", "NERVE_SUPPORT",
        "JGCS_ANIMATION", "BONE_Form",
    ];

    private readonly TemplateUnload templateUnloadList = new();
    /// <summary>
    /// The emergency names of the last view that was allowed to clear; only the step-by-step check
    /// spares them.
    /// </summary>
    private List<string> template_resident_list2 = [];
    /// <summary>
    /// Where the next call goes on in Loaded.Names, which may have become shorter since.
    /// </summary>
    private int checkIndex;

    public bool checkSceneUnload(string sceneType) => clearedMainScenes.Contains(sceneType);

    /// <summary>
    /// True means that UnloadForNewView keeps everything. The muscle animation says so unless the
    /// main scene is "DZFX", thus also without a main scene.
    /// </summary>
    public bool checkSubSceneUnload(string sceneType) => sceneType == "MUSCLE_ANIMATION"
        ? SceneManagement.instance.CurrentMainScene?.SceneType != "DZFX"
        : sharingSubScenes.Contains(sceneType);

    /// <summary>Looks at one template; one that is found unused three times running goes.</summary>
    public void checkLoadedTemplateandUnload()
    {
        if (loadState != LOAD_STATE.WAIT)
        {
            return;
        }

        while (checkIndex < Loaded.Names.Count && (isResident(Loaded.Names[checkIndex])
            || template_resident_list2.Contains(Loaded.Names[checkIndex])))
        {
            checkIndex++;
        }

        // The end of the list is reached: this call unloads nothing and the next one starts from
        // the front.
        if (checkIndex >= Loaded.Names.Count)
        {
            checkIndex = 0;
            return;
        }

        string name = Loaded.Names[checkIndex];
        // One use sets the count back, so unused, used, unused, unused comes to two and the
        // template stays.
        if (checkTemplateIsUsing(name))
        {
            templateUnloadList.clearTemplate(name);
        }
        else if (templateUnloadList.addTemplate(name) >= MAXTemplateTimes)
        {
            UnloadSecondLoadedAsset(name);
            templateUnloadList.clearTemplate(name);
            return; // the next one has moved up
        }

        checkIndex++;
    }

    /// <summary>
    /// A template without known rows counts as used, so this check doesn't unload it. Otherwise one
    /// active model is enough.
    /// </summary>
    public bool checkTemplateIsUsing(string name) =>
        KevrTemplateDefined.GetInstance().GetModelsByTemplateName(name) is not { } rows
        || rows.Exists(row => ModelControll.instance?.allModelData.GetValueOrDefault(row.model_name) is { isActive: true });

    /// <summary>An older view was left: what it alone has loaded goes.</summary>
    public void UnloadOldView()
    {
        // Copied to an array first, because each unload takes a name out of the list being read.
        string[] old = [.. Loaded.Names.Where(name => IsLoadedInOldFrame(name) && !isResident(name))];
        Array.ForEach(old, UnloadSecondLoadedAsset);
        if (old.Length > 0)
        {
            Catalogue.Current.Sweep();
        }
    }

    /// <summary>What the new view doesn't name goes, where the views shown before allow it.</summary>
    private void UnloadForNewView()
    {
        SceneManagement stack = SceneManagement.instance;
        string? sub = stack.CurrentSubScene?.SceneType;
        // A main scene decides alone; the sub scene's type is asked only when there is none.
        bool isAllowed = stack.CurrentMainScene is { } main
            ? checkSceneUnload(main.SceneType)
            : sub is "GUPEN_ANIMATION" or "YOGA_ANIMATION";
        // For example, main "ACU" without a sub scene lets assets go, but "ACU" with "BONE_SIGN"
        // keeps them all.
        if (isIgnoreUnloadAssets || !isAllowed || (sub is not null && checkSubSceneUnload(sub)))
        {
            return;
        }

        List<string> wanted =
            [.. template_emergency_list, .. template_normal_list, .. FbxloadList.Select(item => item.assetName)];
        if (UnloadAllBut(wanted))
        {
            Catalogue.Current.Sweep();
        }

        // Reached only when clearing was allowed; after the return above, the earlier names and
        // counts stay in force.
        template_resident_list2 = [.. template_emergency_list];
        templateUnloadList.clear();
    }

    private bool UnloadAllBut(List<string> wanted)
    {
        string[] old = [.. Loaded.Names.Where(name => !wanted.Contains(name) && !isResident(name))];
        Array.ForEach(old, UnloadSecondLoadedAsset);
        return old.Length > 0;
    }
}
