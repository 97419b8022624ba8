using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The program's shared state: the folders of this device and the content shown now.</summary>
public sealed class PublicData : Component
{
    public enum Run_Quality
    {
        POOL = 1,
        GOOD,
    }

    public enum PlatForm
    {
        iOS = 1,
        Android,
    }

    public const string version = "2.3.0";

    public static PublicData instance => ScenePlaced.Of<PublicData>();

    /// <summary>The content shown now.</summary>
    public kevr_noun? kevrNoun { get; set; }

    /// <summary>The cut pieces of a mark that wait to be shown.</summary>
    public MarkerCutEntity? needToLoadCutMeshModel { get; set; }

    /// <summary>The writable folder with its closing "/".</summary>
    public string filePath { get; private set; } = "";

    public string tempPath { get; private set; } = "";

    public string PermitPath { get; private set; } = "";

    public string streamPath { get; private set; } = "";

    public string dbPath { get; private set; } = "";

    public string ChdbPath { get; private set; } = "";

    public string GXBZMapsPath { get; private set; } = "";

    public string GXJGMapsPath { get; private set; } = "";

    public string QZDMapsPath { get; private set; } = "";

    public string cutMeshPath { get; private set; } = "";

    public string AnatomyMixPcPath { get; private set; } = "";

    public string ExamPath { get; private set; } = "";

    public string HomeWorkPath { get; private set; } = "";

    public string DeepMotionPath { get; private set; } = "";

    public string TextBookPath { get; private set; } = "";

    public string BookMarkPath { get; private set; } = "";

    public string MainSearchSceneName { get; } = "MainSearchScene";

    public Run_Quality Quality { get; } = Run_Quality.GOOD;

    public PlatForm platform { get; } = PlatForm.Android;

    /// <summary>The user's token for the older server; empty until someone signs in.</summary>
    public string UserToken { get; set; } = "";

    /// <summary>The folder of the program's documents.</summary>
    public string LocalDocPath => World.Folders.Package.Replace("Assets", "", StringComparison.Ordinal) + "doc/";

    private string Writable => World.Folders.Writable;

    /// <summary>Fixes the folders at the start.</summary>
    public void DefinePath()
    {
        filePath = Writable + "/";
        tempPath = filePath + "temp/";
        PermitPath = filePath;
        streamPath = "jar:file://" + World.Folders.Package + "!/assets/";
        dbPath = filePath + Api.DbPath;
        ChdbPath = dbPath;
        GXBZMapsPath = Writable + "/GXBZ_Maps/";
        GXJGMapsPath = Writable + "/GXJG_Maps/";
        QZDMapsPath = Writable + "/QZD_Maps/";
        cutMeshPath = DefinedPath("", "Cut");
        AnatomyMixPcPath = filePath + "/AnatomyMixPc/";
        Directory.CreateDirectory(AnatomyMixPcPath);
    }

    /// <summary>A folder below the writable one, made when it is missing.</summary>
    public string DefinedPath(string targetPath, string directoryName)
    {
        string folder = Writable + "/" + directoryName + "/";
        Directory.CreateDirectory(folder);
        return folder;
    }

    public void RefreshExamPath() => ExamPath = OfMember("Exam");

    public void RefreshHomeWorkPath() => HomeWorkPath = OfMember("HomeWork");

    public void RefreshDeepMotionPath() => DeepMotionPath = OfMember("DeepMotion");

    public void RefreshTextBookPath() => TextBookPath = DefinedPath("", "TextBook");

    public void RefreshBookMarkPath() => BookMarkPath = DefinedPath("", "BookMark");

    /// <summary>The signed-in member's own part of a folder.</summary>
    private string OfMember(string directoryName)
    {
        string folder = OwnParts.FolderOf(directoryName);
        Directory.CreateDirectory(folder);
        return folder;
    }
}
