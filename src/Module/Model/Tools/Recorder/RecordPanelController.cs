using System.Collections;
using System.Globalization;
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Writes down what the user does to the model of an older view, with all pauses, and does it again. Whoever changes the model
/// tells it by <see cref="Record"/>.
/// </summary>
public sealed class RecordPanelController
{
    private const string FileEnding = "_RecordList.xml";
    private const string SnapshotFolder = "Data";

    private double startTime;
    private double lastTime;
    private RecordPlayer? player;

    public static RecordPanelController instance => World.Current.Single<RecordPanelController>();

    /// <summary>A record is being made.</summary>
    public bool Active { get; set; }

    /// <summary>The panel opens to record; else to play.</summary>
    public bool RecordOrPlay { get; private set; } = true;

    public bool IsShown { get; private set; }

    public List<RecordItem> Items { get; private set; } = [];

    /// <summary>The record that was read or saved last.</summary>
    public RecordDoc? records { get; private set; }

    public string CurrentRecordDir { get; private set; } = "";

    /// <summary>Plays a sound of the record.</summary>
    public Action<SoundClip>? PlayAuidoAction { get; set; }

    private static double Now => World.Current.Clock.GameTime;

    public void ShowRecordPanel(string RecordDir)
    {
        CurrentRecordDir = RecordDir;
        ShowPanel(true);
    }

    public void ShowPlayPanel(string xmlPath)
    {
        if (!File.Exists(xmlPath))
        {
            throw new FileNotFoundException("There is no such record.", xmlPath);
        }

        CurrentRecordDir = Path.GetDirectoryName(xmlPath) ?? "";
        Tick.StartRoutineInvoke(ReadAndShow(xmlPath));
    }

    public void ShowPanel(bool recordOrPlay)
    {
        Active = false;
        RecordOrPlay = recordOrPlay;
        EndWithView(true);
        UIManager.ShowModule<RecordPanel>(false);
    }

    public void Close()
    {
        CloseState();
        EndWithView(false);
        UIManager.HideModule<RecordPanel>();
    }

    /// <summary>Pens that a replay has opened close with it.</summary>
    public void CloseState()
    {
        Active = false;
        if (player is not null)
        {
            player.Break();
            UIFunction.instance?.EnterOrExitprintingModel(false);
        }
    }

    /// <summary>Begins anew; the first step is a snapshot of the view.</summary>
    public void InitRecord()
    {
        Items = [];
        startTime = lastTime = Now;
        Active = true;
        Tick.StartRoutineInvoke(GetOneShotItem());
    }

    public void RecordCommand(RecordItem item)
    {
        item.deltaTime = (float)(Now - lastTime);
        item.time = (float)(Now - startTime);
        lastTime = Now;
        Items.Add(item);
    }

    /// <summary>The file's path; none when it can't be written. The next record starts empty in any case.</summary>
    public string? SaveRecordListToXml()
    {
        Active = false;
        string stamp = DateTime.Now.ToString("yyyy_MM_dd_HH_mm_ss", CultureInfo.InvariantCulture);
        records = new RecordDoc { CreateTime = stamp, TotalTime = (float)(lastTime - startTime), RecordCommandList = Items };
        Items = [];
        string path = Path.Combine(CurrentRecordDir, stamp + FileEnding);
        if (!Guard.Run(path, () => records.Write(path)))
        {
            return null;
        }

        kelto_log.kelto_write_log("SaveRecordListToXml:" + path);
        return path;
    }

    public void PlayRecordDoc(RecordDoc document, Action? complete, Action? pause, Action? broken)
    {
        player?.Break();
        player = new RecordPlayer(document, Execute, complete, pause, broken);
        player.Start();
    }

    public void Pause()
    {
        player?.Pause();
        dramline.instance?.PauseOrResumeDraw(true);
    }

    public void Resume()
    {
        dramline.instance?.PauseOrResumeDraw(false);
        player?.Start();
    }

    internal static void Record(Func<RecordItem> make)
    {
        if (instance.Active)
        {
            instance.RecordCommand(make());
        }
    }

    private void EndWithView(bool isShown)
    {
        IsShown = isShown;
        SystemManager.OnHomeBack -= Close;
        OlderView.Current.Closes -= Close;
        if (isShown)
        {
            SystemManager.OnHomeBack += Close;
            OlderView.Current.Closes += Close;
            OlderView.Current.TakeBackKeyWhile(nameof(RecordPanel), () => IsShown, Close);
        }
    }

    private IEnumerator ReadAndShow(string path)
    {
        Task<RecordDoc?> reading = Task.Run(() => RecordDoc.Read(path));
        yield return Wait.For(reading);
        if (reading.IsCompletedSuccessfully)
        {
            records = reading.Result;
            ShowPanel(false);
        }
        else
        {
            kelto_log.error_log($"'{path}' is no record: {reading.Exception?.GetBaseException().Message}");
            HttpTool.ToastMsg("录制文件已损坏，无法播放");
        }
    }

    private IEnumerator GetOneShotItem()
    {
        ShotItem? shot = null;
        yield return LoadMarker.Instance.ReturnShotItem("", taken => shot = taken);
        if (!Active || shot is null)
        {
            yield break;
        }

        shot.markNo = shot.nounNo;
        string name = shot.nounNo + Now.ToString(CultureInfo.InvariantCulture).Replace(".", "");
        string folder = Path.Combine(CurrentRecordDir, SnapshotFolder);
        string text = JsonSerializer.Serialize(shot);
        RecordCommand(new RecordItem { type = ActionType.ShotItem, AssetName = name });
        Guard.Follow(this, Task.Run(() =>
        {
            SafeFile.Write(Path.Combine(folder, name), text);
        }));
    }

    private IEnumerator Execute(RecordItem item)
    {
        if (item.type == ActionType.PlayAudio)
        {
            yield return PlayAudio(item.AssetName);
        }
        else if (item.type == ActionType.ShotItem)
        {
            yield return Restore(item.AssetName);
        }
        else
        {
            RecordActions.Execute(item);
        }
    }

    /// <summary>The view as it was when the record began; else each turn would begin where the last one has ended.</summary>
    private IEnumerator Restore(string? name)
    {
        Task<allMarkCompress?> reading = Task.Run(() => ReadFile(name, SnapshotFolder) is { } file
            ? allMarkCompress.Read(JsonSerializer.Deserialize<ShotItem>(file)?.mkdata ?? "") : null);
        yield return Wait.For(reading);
        UIFunction.instance?.OpenOrCloseDrawline(false, 0, false);
        if (reading is { IsCompletedSuccessfully: true, Result: { } view } && view.noneName == PublicData.instance.kevrNoun?.nounNo)
        {
            ShotManager.instance?.RevertShot(view);
        }
    }

    /// <summary>Only files in the record's own folder: the name comes from outside.</summary>
    private byte[]? ReadFile(string? name, string folder = "") =>
        PlainName.Is(name) ? File.ReadAllBytes(Path.Combine(CurrentRecordDir, folder, name!)) : null;

    private IEnumerator PlayAudio(string? name)
    {
        Task<SoundClip?> reading = Task.Run(() => ReadFile(name) is { } file ? SoundClip.Read(file, name!) : null);
        yield return Wait.For(reading);
        if (reading is { IsCompletedSuccessfully: true, Result: { } clip })
        {
            PlayAuidoAction?.Invoke(clip);
        }
        else
        {
            HttpTool.ToastMsg("音频加载失败！" + name);
            kelto_log.kelto_write_log("File load error.\n" + reading.Exception?.GetBaseException().Message);
        }
    }
}
