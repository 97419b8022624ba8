/*
 * Takes the paths of a model file and two tables, reads the names of the models in the file and
 * compares them with those recorded under the file's name. The outcome fills OperaList and
 * AddModelNameItemList, on which the later steps work, and the page of missing models opens.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The first step: the model file is compared with what is recorded of it.</summary>
public sealed partial class FBXToolTest
{
    private void BindFileStep()
    {
        SelectFilePanel.On("n0", () => Choose("n7", ("模型", "glb;gltf")));
        SelectFilePanel.On("n14", () => Choose("n11", ("表格", "xlsx;xls;csv")));
        SelectFilePanel.On("n20", () => Choose("n19", ("表格", "xlsx;xls;csv")));
        // The paths are read when the work starts, and Once refuses a second start while the first
        // still runs.
        SelectFilePanel.On("n15", () => Once(() => SureOnClick(
            TextIn(SelectFilePanel, "n7"), TextIn(SelectFilePanel, "n11"), TextIn(SelectFilePanel, "n19"))));
    }

    private void Choose(string field, (string, string) kind) => Guard.Follow(this, ChooseFile(field, kind));

    private async Task ChooseFile(string field, (string, string) kind)
    {
        string[] files = await SystemServices.Current.ChooseFiles(new FileQuestion("选择文件", "", false, kind));
        // A cancelled choice gives no files and leaves the field's text as it was.
        if (files.Length > 0 && (SelectFilePanel.GetChild(field) as UiComponent)?.GetChild("input") is { } input)
        {
            input.Text = files[0];
        }
    }

    private async Task SureOnClick(string modelPath, string partSheet, string nounSheet)
    {
        if (modelPath.Length == 0 || partSheet.Length == 0 || nounSheet.Length == 0)
        {
            kelto_log.kelto_write_log("请填写文件路径");
            HttpTool.ToastMsg("请填写文件路径");
            return;
        }

        string[] models;
        try
        {
            // Reading and parsing run on a worker thread so that the page doesn't freeze with a
            // large file.
            models = await Task.Run(() => TemplateReader.SurfacesIn(File.ReadAllBytes(modelPath)));
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or UnauthorizedAccessException or ArgumentException)
        {
            kelto_log.error_log($"文件路径或格式错误 {modelPath}: {failure.Message}");
            HttpTool.ToastMsg(File.Exists(modelPath) ? "这个文件不是 glTF 模型" : "找不到模型文件");
            return;
        }

        if (models.Length == 0)
        {
            HttpTool.ToastMsg("这个文件里没有带名称的模型");
            return;
        }

        // FinishOnclick saves under this name, so it is set before the steps that lead there.
        fbxname = NameOf(modelPath);
        Compare(SmNamesByFbxNameTool.GetInstance().GetModelNamesByFbxName(fbxname), models);
        ShowOnly(DelectModelPanel);
        ListDeleted();
    }

    /// <summary>Paths of every system; the name goes without its ending.</summary>
    internal static string NameOf(string path) => Path.GetFileNameWithoutExtension(path.Split('/', '\\')[^1]);

    /// <summary>Recorded models that the file lacks are to be settled, others are new.</summary>
    private void Compare(List<string> recorded, string[] models)
    {
        // Without this, a second file would inherit the entries of the first.
        OperaList.Clear();
        AddModelNameItemList.Clear();
        // Except is a set difference and drops duplicates: with A, B recorded and B, C, C in the
        // file, A is to be deleted and C is new once.
        OperaList.AddRange(recorded.Except(models).Select(name =>
            new FbxToolModelOperaItem { ModelName = name, DataOperaType = FbxToolModelOperaType.Delete }));
        AddModelNameItemList.AddRange(models.Except(recorded).Select(name => new FbxToolModelOperaItem { ModelName = name }));
    }
}
