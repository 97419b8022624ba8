/*
 * Turns a request for a view into lists of items to load. A request comes as asset names or as
 * prepared items; a new one that has to wait goes into SystemCacheTasks, the others are kept in
 * fields and DownloadThenLoad is started. BuildLists then reads those fields, fills
 * currentEmergencyLoadList and currentNormalLoadList, and calls startLoading. Since the request
 * lives in fields and not in arguments, a second one that gets past the waiting check replaces the
 * first, and only what was left in the two current lists is carried over.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What is asked for, and the lists of items that come of it.</summary>
public sealed partial class LoadTemplate
{
    /// <summary>Light devices leave these out.</summary>
    private static readonly HashSet<string> assetName_ailas =
    [
        "lymphatic_1", "lymphatic_2", "integumentary_1", "integumentary_2", "integumentary_3", "integumentary_4",
    ];

    private readonly DbUpdateDao _dbUpdateDao = new DbUpdateDaoImpl();
    /// <summary>
    /// The base view skips ChooseNames, so it loads what stands here; before any other request that
    /// is "GG" alone.
    /// </summary>
    private List<string> template_emergency_list = ["GG"];
    private List<string> template_normal_list = [];
    private List<DownloadFileInfo> theFileInfolist = [];
    private List<LoadListItem> FbxloadList = [];
    private List<LoadListItem> CachedEmergencyLoadList = [];
    private List<LoadListItem> CachedNormalLoadList = [];
    private string sceneName = "";
    private Action? emergency_fun;
    /// <summary>
    /// Tells BuildLists by which way the request came: true for prepared items, false for names.
    /// </summary>
    private bool NewLoadModelForViewFlag;

    /// <summary>The request is for a whole view: it shows its progress and lets old assets go.</summary>
    private bool _isNotSceneInnerLoad = true;

    /// <summary>A view by the names of its assets. A start time of -1 marks a new request, which may have to wait.</summary>
    public void LoadModelforView(
        string ViewName, List<string> emergency_list, List<string>? normal_list, Action? all_completed, bool isUnload,
        long stime)
    {
        // Only -1 is checked. A request with another start time, say 0, runs on even while a load
        // is under way.
        if (stime == -1 && IsNeedWaitToloadAPP())
        {
            SystemCacheTasks.Add(ViewName, emergency_list, normal_list, all_completed, isUnload);
            return;
        }

        NewLoadModelForViewFlag = false;
        _isNotSceneInnerLoad = isUnload;
        emergency_fun = all_completed;
        // Only the first name is looked at: a list that is empty or starts with an empty name
        // makes the whole request empty. The callback is stored before this check because
        // FinishEmptyRequest still has to run it.
        if (ViewName.Length == 0 || string.IsNullOrEmpty(emergency_list.FirstOrDefault()))
        {
            FinishEmptyRequest(ViewName);
            return;
        }

        sceneName = ViewName;
        List<string> later = string.IsNullOrEmpty(normal_list?.FirstOrDefault()) ? [] : normal_list;
        if (ViewName != BaseView)
        {
            ChooseNames(ViewName, emergency_list, later);
        }

        // The full lists go in, so a file is fetched even for a name that ChooseNames has just
        // left out on a light device.
        FindFiles([.. emergency_list, .. later]);
        // Adds to downloadList and to the total size, so it comes after FindFiles has passed its
        // own files to CreatDownloadData.
        AddCutPieces();
        DownloadThenLoad(showsPanel: true);
    }

    /// <summary>A view by the items that it prepared itself.</summary>
    public void LoadModelforView(
        List<LoadListItem> emergency_list, List<LoadListItem> normal_list, List<DownloadFileInfo> download_list,
        Action? emergency_completed, long stime)
    {
        if (stime == -1 && IsNeedWaitToloadAPP())
        {
            SystemCacheTasks.Add(emergency_list, normal_list, download_list, emergency_completed);
            return;
        }

        NewLoadModelForViewFlag = true;
        _isNotSceneInnerLoad = true;
        // The lists are copied, so the caller may change its own afterwards. The flags of the
        // items are still set later, in MarkEnds.
        CachedEmergencyLoadList = [.. emergency_list];
        CachedNormalLoadList = [.. normal_list];
        emergency_fun = emergency_completed;
        CreatDownloadData(download_list);
        DownloadThenLoad(showsPanel: false);
    }

    /// <summary>Moves a view's assets to the front; calls back once, when the view has them.</summary>
    public void PriorityLoadAssets(BaseModelView modelView, List<string> assetList, Action? callbackMothed)
    {
        // Asks for this view's own living object; an asset that only another view has counts as
        // missing.
        List<string> missing = assetList.FindAll(name => FindTemplateInstance(name, modelView) is null);
        if (missing.Count == 0)
        {
            callbackMothed?.Invoke();
            return;
        }

        PriorityTaskList.Add(new PriorityLoadTask(modelView, missing, callbackMothed));
        // Keeps the order that the items had among themselves: with a, b, c, d waiting and d, b
        // asked for, the list becomes b, d, a, c. Items in the emergency list are not touched.
        List<LoadListItem> first = currentNormalLoadList.FindAll(
            item => item.modelView == modelView && missing.Contains(item.assetName));
        currentNormalLoadList = [.. first, .. currentNormalLoadList.Except(first)];
    }

    /// <summary>
    /// Nothing will be loaded, so what the end of a load would do is done here. For the base view
    /// that includes ending the start-up; in the INIT phase new requests would go on waiting.
    /// </summary>
    private void FinishEmptyRequest(string viewName)
    {
        if (viewName == BaseView)
        {
            EndStartUp();
        }

        ExeEmergencyFun();
        HidePanel();
    }

    private void EndStartUp()
    {
        Guard.Run(this, () => EngineMessageManager.SendMessageToRn(FrameWorkMessage.engineReady, ""));
        loadPase = LOAD_PHASE.NORMAL;
    }

    private void ChooseNames(string viewName, List<string> atOnce, List<string> later)
    {
        bool isLight = Set.isLowMemory();
        kelto_log.kelto_write_log($"Set.isLowMemory()===={isLight}======ViewName====={viewName}");
        // Works on copies, because names are moved and removed below and in FindFiles, and the
        // caller's lists must stay as they are.
        template_emergency_list = [.. atOnce];
        template_normal_list = isLight && viewName is "JCMXST001M" or "JCMXST001F"
            ? later.FindAll(isResident)
            : [.. later];
        // These two are needed at once if they are asked for at all: "A" at once and "JR", "B"
        // later become "A", "JR" at once and "B" later.
        foreach (string name in new[] { "JR", "rendai" })
        {
            if (template_normal_list.Remove(name))
            {
                template_emergency_list.Add(name);
            }
        }
    }

    /// <summary>Finds out what has to be downloaded; files that are no bundles are only downloaded.</summary>
    private void FindFiles(List<string> names)
    {
        theFileInfolist = _dbUpdateDao.GetDownloadFileInformations(names);
        var missing = new List<DownloadFileInfo>();
        foreach (DownloadFileInfo file in theFileInfolist)
        {
            file.destPath = Kelto_DirFiles.GetAbPathByDownLoadFileInfo(file);
            // Several assets may lie in one file, so the path decides: a file that is on disk or
            // already noted is not fetched again.
            if (!File.Exists(file.destPath) && !missing.Exists(known => known.destPath == file.destPath))
            {
                missing.Add(file);
            }

            // Takes a file that is no bundle out of the names to load, first from the emergency
            // list and only if it isn't there from the normal one. A name without any file entry
            // stays and becomes a template in ItemFor.
            if (!file.Type.Equals(LoadListItem.AssetBundle, StringComparison.OrdinalIgnoreCase)
                && !template_emergency_list.Remove(file.assetName))
            {
                template_normal_list.Remove(file.assetName);
            }
        }

        CreatDownloadData(missing);
    }

    /// <summary>The cut of a mark that waits to be shown. Its names come from outside, so only plain ones count.</summary>
    private void AddCutPieces()
    {
        // Starts empty, so the pieces of an earlier request are not loaded again.
        FbxloadList = [];
        if (PublicData.instance.needToLoadCutMeshModel is not { } cut)
        {
            return;
        }

        // Cleared before the checks, so a cut is tried once, even when its name is then refused.
        PublicData.instance.needToLoadCutMeshModel = null;
        if (!PlainName.Is(cut.timeStamp))
        {
            return;
        }

        // The time stamp becomes a folder name, which is why it must be a plain name. With a path
        // "cuts/" and the stamp "17", piece "p1" is read from "cuts/17/p1.fbx".
        string folder = PublicData.instance.cutMeshPath.TrimEnd('/') + "/" + cut.timeStamp;
        if (!Directory.Exists(folder) && PlainName.IsWebAddress(cut.zipUrl))
        {
            // A size that can't be read counts as 0, so the total is then too small but the
            // download is still listed.
            downloadList.Add(new DownloadFileInfo
            {
                assetName = cut.timeStamp, Url = cut.zipUrl, Type = "zip", destPath = folder,
                Size = long.TryParse(cut.zipSize, out long size) ? size : 0,
            });
            NeedTotalDownloadSize += downloadList[^1].Size;
        }

        foreach ((string piece, int location) in CutPieces.Read(cut.cutList))
        {
            FbxloadList.Add(new LoadListItem
            {
                assetName = piece, loadPath = $"{folder}/{piece}.fbx", type = LoadListItem.ModelFile, location = location,
            });
        }
    }

    private void BuildLists()
    {
        if (NewLoadModelForViewFlag)
        {
            readyToLoadModelForNew();
        }
        else
        {
            readyToLoadModel();
        }

        // No item is left whose end could finish the emergency part, so it is finished here. If an
        // emergency item is in work, MarkEnds has marked it as the last one and the part is not
        // ended early.
        if (currentEmergencyLoadList.Count == 0 && workLoadItem is not { IsEmergency: true })
        {
            FinishEmergencyPart();
        }

        startLoading();
    }

    private void readyToLoadModel()
    {
        // Has to come before the loaded names are gathered below; otherwise an asset that has just
        // gone would be taken for loaded and left out.
        if (_isNotSceneInnerLoad)
        {
            UnloadForNewView();
        }

        HashSet<string> wanted = [.. template_emergency_list, .. template_normal_list];
        // What is left of the earlier request and not named by the new one. Names in both are
        // built anew, with the flag and scene of the new request.
        List<LoadListItem> pausedList =
            [.. currentEmergencyLoadList.Concat(currentNormalLoadList).Where(item => !wanted.Contains(item.assetName))];
        // Names that need no new item. Add returns false for a known name, so the same set also
        // drops duplicates: with A known, A, B at once and B, C later give B at once and C later.
        // The emergency list must be built first to win.
        HashSet<string> known = [.. Loaded.Names.Where(IsLoadedInOldFrame)];
        if (workLoadItem is { } working)
        {
            known.Add(working.assetName);
            // The item in work isn't started again; it only takes the rank that the new request
            // gives it.
            working.flag = template_emergency_list.Contains(working.assetName)
                ? LOAD_FLAG.EMERGENCY_NOEND
                : LOAD_FLAG.NORMAL_NOEND;
        }

        currentEmergencyLoadList =
        [
            .. template_emergency_list.Where(known.Add).Select(name => ItemFor(name, LOAD_FLAG.EMERGENCY_NOEND)).OfType<LoadListItem>(),
            .. FbxloadList.Where(item => known.Add(item.assetName)).Select(AsEmergency),
        ];
        currentNormalLoadList =
        [
            .. template_normal_list.Where(known.Add).Select(name => ItemFor(name, LOAD_FLAG.NORMAL_NOEND)).OfType<LoadListItem>(),
            .. CarriedOver(pausedList.Where(item => known.Add(item.assetName))),
        ];
        // With a single item the first is also the last, and it gets the end mark from MarkEnds
        // instead.
        if (sceneName == BaseView && currentEmergencyLoadList.Count > 1)
        {
            currentEmergencyLoadList[0].flag = LOAD_FLAG.FIRSTFIRST;
        }

        MarkEnds();
    }

    private void readyToLoadModelForNew()
    {
        template_emergency_list = [.. CachedEmergencyLoadList.Select(item => item.assetName)];
        template_normal_list = [.. CachedNormalLoadList.Select(item => item.assetName)];
        // Old assets go only when there is no scene before this one that may still show them.
        if (SceneManagement.instance.isNullScene(SceneManagement.instance.getPreScene()))
        {
            kelto_log.kelto_write_log("ready to unload asset...");
            UnloadAllBut([.. template_emergency_list, .. template_normal_list]);
        }

        IEnumerable<LoadListItem> pausedList = currentEmergencyLoadList.Concat(currentNormalLoadList).ToArray();
        kelto_log.kelto_write_log("ready current loadlist data ...");
        currentEmergencyLoadList = [.. CachedEmergencyLoadList];
        // The new items come first, then the rest of the earlier request. Nothing is filtered by
        // name here, unlike in readyToLoadModel.
        currentNormalLoadList = [.. CachedNormalLoadList, .. CarriedOver(pausedList)];
        if (workLoadItem is { } working)
        {
            working.flag = LOAD_FLAG.NORMAL_NOEND;
        }

        MarkEnds();
    }

    private static IEnumerable<LoadListItem> CarriedOver(IEnumerable<LoadListItem> items)
    {
        foreach (LoadListItem item in items)
        {
            // An item may still bear the end mark of its old list, which would sit in the middle
            // of the new one.
            item.flag = LOAD_FLAG.NORMAL_NOEND;
            yield return item;
        }
    }

    /// <summary>
    /// Call it when both lists are complete, since the mark goes to whatever stands last.
    /// </summary>
    private void MarkEnds()
    {
        currentEmergencyLoadList.LastOrDefault()?.SetLoadFlagEnd(emergency: true);
        currentNormalLoadList.LastOrDefault()?.SetLoadFlagEnd(emergency: false);
        if (currentEmergencyLoadList.Count == 0 && workLoadItem is { IsEmergency: true } last)
        {
            last.SetLoadFlagEnd(emergency: true); // what is in load already is all that the view waits for
        }
    }

    /// <summary>
    /// AddCutPieces leaves flag, parent and scene open; they are filled in here, when the lists are
    /// built.
    /// </summary>
    private LoadListItem AsEmergency(LoadListItem piece)
    {
        piece.flag = LOAD_FLAG.EMERGENCY_NOEND;
        piece.parent = modelParent;
        piece.loaded_scene = sceneName;
        return piece;
    }

    /// <summary>
    /// Gives null for an asset that is left out when memory is low, and the callers drop the nulls.
    /// A name with a file entry becomes a bundle with its path, any other a template with an empty
    /// path.
    /// </summary>
    private LoadListItem? ItemFor(string name, LOAD_FLAG flag)
    {
        if (loadMemorySize == LOAD_MEMORY_SIZE.LOW && assetName_ailas.Contains(name))
        {
            return null;
        }

        DownloadFileInfo? file = theFileInfolist.Find(known => known.assetName == name);
        return new LoadListItem
        {
            assetName = name,
            type = file is null ? LoadListItem.Template : LoadListItem.AssetBundle,
            loadPath = file?.destPath ?? "",
            parent = modelParent,
            location = sceneName == BaseView ? 0 : 1,
            resident = sceneName == BaseView ? 0 : 1,
            flag = flag,
            loaded_scene = sceneName,
        };
    }
}
