/*
 * Fills the queues from which the scene downloads and loads a view's assets. For content with a
 * load list the constructor merges the extra part states into the row and then has CreateLoadQueue
 * split the row's asset names into an urgent and a later group. CreatDownloadAndLoadList looks up
 * the download records of each group and sorts the names into the download list and one of the two
 * load lists. The pieces of a mark's cut, templates and ready-made records join the same lists
 * through methods of their own.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What the scene has to download and load for the view, in two parts: at once, and afterwards.</summary>
public partial class BaseModelView
{
    /// <summary>
    /// Filters only what GetEmergencyAsset and GetNormalAsset hand out; the lists themselves are
    /// filled whatever the mode is.
    /// </summary>
    private AssetLoadMode _assetLoadMode;

    public List<LoadListItem> emergencyAssetList { get; } = [];

    public List<LoadListItem> normalAssetList { get; } = [];

    public List<DownloadFileInfo> downloadList { get; } = [];

    protected List<string> _additionalEmergencyList { get; set; } = [];

    protected List<string> _additionalNormalList { get; set; } = [];

    protected List<string> _additionalHideModelList { get; set; } = [];

    protected List<string> _additionalShowModelList { get; set; } = [];

    protected DbUpdateDao _dbUpdateDao { get; } = new DbUpdateDaoImpl();

    /// <summary>Some of the parts that its table names never came.</summary>
    public bool HasGaps { get; private set; }

    public AssetLoadMode GetAssetLoadMode() => _assetLoadMode;

    public void SetAssetLoadMode(AssetLoadMode mode) => _assetLoadMode = mode;

    public List<DownloadFileInfo> GetDownloadList() => downloadList;

    /// <summary>
    /// Gives the view's own list or, when the mode excludes it, a new empty one, so additions to
    /// that one don't reach the view.
    /// </summary>
    public List<LoadListItem> GetEmergencyAsset() =>
        _assetLoadMode is AssetLoadMode.LoadALL or AssetLoadMode.LoadEmergency ? emergencyAssetList : [];

    public List<LoadListItem> GetNormalAsset() =>
        _assetLoadMode is AssetLoadMode.LoadALL or AssetLoadMode.LoadNormal ? normalAssetList : [];

    /// <summary>The time stamp of the mark's cut; empty when it has none.</summary>
    public string GetCutTimeStamp() => BookMark?.markerCuts?.timeStamp ?? "";

    public void UnloadAsset(List<LoadListItem> items) =>
        items.ToList().ForEach(item => LoadTemplate.instance.UnloadSecondLoadedAsset(item));

    public DownloadFileInfo? FindDownloadFileInfo(string assetName, List<DownloadFileInfo> records) =>
        records.Find(record => record.assetName == assetName);

    /// <summary>Reads the row's asset names: first those needed at once, a colon, then the others.</summary>
    public void CreateLoadQueue()
    {
        string text = _kevrNoun?.secondLoad ?? "";
        // "a,b:c" gives the groups "a,b" and "c". "a,b:" gives only "a,b", and then the second
        // call below is left out together with _additionalNormalList.
        string[] groups = text.EndsWith(':') ? [text.Replace(":", "")] : text.Split(':');
        CreatDownloadAndLoadList(true, [.. Names(groups[0]).Union(_additionalEmergencyList)]);
        if (groups.Length > 1)
        {
            // A name asked for as an urgent extra is taken out here so that it isn't queued twice:
            // "a,b:c,d" with the extra c gives a, b, c at once and only d afterwards.
            CreatDownloadAndLoadList(false, [.. Names(groups[1]).Union(_additionalNormalList).Except(_additionalEmergencyList)]);
        }
    }

    public void CreatDownloadAndLoadList(bool emergency, List<string> assetNames)
    {
        List<DownloadFileInfo> records = _dbUpdateDao.GetDownloadFileInformations(assetNames);
        foreach (string name in assetNames)
        {
            var item = new LoadListItem { assetName = name, modelView = this, IsNewFramework = true };
            // A name without a record still joins the load list, but with no path or type set
            // here.
            if (FindDownloadFileInfo(name, records) is { } record)
            {
                record.destPath = Kelto_DirFiles.GetAbPathByDownLoadFileInfo(record);
                record.KeltoScene = Scene;
                downloadList.Add(record);
                if (record.Type != LoadListItem.AssetBundle)
                {
                    continue; // it is only downloaded
                }

                item.type = LoadListItem.AssetBundle;
                item.loadPath = record.destPath;
            }

            (emergency ? emergencyAssetList : normalAssetList).Add(item);
        }

        // Runs once for each group, so an override can be called twice for one row. When the
        // constructor builds the queue, it runs before the body of a derived constructor.
        AddDownloadData();
    }

    public void AddTemplateToLoadList(bool emergency, string asset, bool append)
    {
        List<LoadListItem> list = emergency ? emergencyAssetList : normalAssetList;
        // Without append the item goes to the front, so adding X and then Y this way leaves Y
        // before X.
        list.Insert(
            append ? list.Count : 0, new LoadListItem { assetName = asset, modelView = this, IsNewFramework = true });
    }

    /// <summary>
    /// The pieces of the mark's cut and the archive that holds them. Their names come from outside and become
    /// paths, so only plain ones count.
    /// </summary>
    public void CreateCutModelDownloadandLoadList()
    {
        if (BookMark?.markerCuts is not { } cut || !PlainName.Is(cut.timeStamp))
        {
            return;
        }

        string target = PublicData.instance.cutMeshPath.TrimEnd('/') + "/" + cut.timeStamp;
        // An existing folder counts as the unpacked archive and spares the download. The pieces
        // below are queued in either case, so the folder must be filled before they are loaded.
        if (!Directory.Exists(target) && PlainName.IsWebAddress(cut.zipUrl))
        {
            downloadList.Add(new DownloadFileInfo
            {
                assetName = cut.timeStamp!,
                Url = cut.zipUrl!,
                Size = long.TryParse(cut.zipSize, CultureInfo.InvariantCulture, out long size) ? size : 0,
                destPath = target,
                Type = "zip",
                KeltoScene = Scene,
            });
        }

        foreach ((string piece, int location) in CutPieces.Read(cut.cutList))
        {
            emergencyAssetList.Add(new LoadListItem
            {
                IsNewFramework = true,
                modelView = this,
                assetName = piece,
                loadPath = $"{target}/{piece}.fbx",
                type = LoadListItem.ModelFile,
                location = location,
            });
        }
    }

    public void AddToDownloadList(List<DownloadFileInfo> records)
    {
        foreach (DownloadFileInfo record in records)
        {
            // The file name is joined on directly, so destPath must already end with a separator.
            // This changes the caller's record even if its address is already listed, and passing
            // the same record again would add the name twice. An address that isn't absolute makes
            // Uri throw.
            record.LocalFilePath = record.destPath += Path.GetFileName(new Uri(record.Url).AbsolutePath);
            if (!downloadList.Exists(known => known.Url == record.Url))
            {
                downloadList.Add(record);
            }
        }
    }

    public string? DueAdditionalModelsToSubmodelList(string? submodelList)
    {
        if (_additionalHideModelList.Count == 0 && _additionalShowModelList.Count == 0)
        {
            return submodelList;
        }

        JsonObject parts = PartCodes.ReadObject(submodelList);
        _additionalHideModelList.ForEach(name => parts[name] = PartState.Hidden);
        // Written after the hidden names, so a name in both lists ends up shown.
        _additionalShowModelList.ForEach(name => parts[name] = PartState.Shown);
        return parts.ToJsonString(PartCodes.Plain);
    }

    /// <summary>
    /// " a, ,b" gives a and b; duplicates stay until the caller's Union.
    /// </summary>
    protected static List<string> Names(string commaList) =>
        [.. commaList.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)];

    private void CreateLoadQueueIfAny()
    {
        // With an empty column the extra names aren't queued either, whereas a direct call of
        // CreateLoadQueue would still take the urgent ones.
        if (!string.IsNullOrEmpty(_kevrNoun?.secondLoad))
        {
            CreateLoadQueue();
        }
    }
}
