/*
 * Keeps the view and landmark under review and opens them through the engine's message manager or
 * the landmark controller. Stepping moves an index through a list of content numbers, sets shituNO
 * and calls FocusShiTu, which looks up the row, tells the camera tool and opens the view.
 * Landmarks and nerve conductions have their own lookups, and what these remember is used by later
 * calls that record camera settings.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Steps through views and landmarks to review them; the camera tools write to the one that is open.</summary>
public sealed partial class KeyCodeTestOpera : Component
{
    /// <summary>
    /// Null until the list is first needed or set from outside.
    /// </summary>
    private List<string>? _checkNounList;
    private int _curCheckIndex;

    public static KeyCodeTestOpera? instance => ScenePlaced.Find<KeyCodeTestOpera>();

    /// <summary>The view under review.</summary>
    public string shituNO { get; set; } = "";

    public string shituName { get; private set; } = "";

    public int shituId { get; set; }

    /// <summary>Opens views in the older framework.</summary>
    public bool isOldFrameWork { get; set; }

    /// <summary>The landmark under review.</summary>
    public string bzjgId { get; set; } = "3510";

    public kevr_bzjg? KevrBzjg { get; private set; }

    /// <summary>The nerve whose conduction is under review.</summary>
    public string id { get; set; } = "";

    /// <summary>The keys A and D go back and on.</summary>
    public bool CheckChangeQuickCodeOpen { get; set; }

    /// <summary>All content with models, unless someone has set other numbers.</summary>
    private List<string> CheckList => _checkNounList ??=
    [
        .. DBUtils._DBInstance.SelectTableDataByProperty<kevr_noun>("kevr_noun")
            .Where(row => row.is_delete.Equals("n", StringComparison.OrdinalIgnoreCase) && row.sceneType is not ("NULL" or "FBX_TOOL"))
            .Select(row => row.nounNo),
    ];

    /// <summary>
    /// The index starts again at 0, as the old one could lie beyond the end of a shorter list.
    /// </summary>
    public void SetCheckNounList(List<string> list) => (_checkNounList, _curCheckIndex) = (list, 0);

    public void RefreshCheckIndex(string nounNo)
    {
        int at = CheckList.IndexOf(nounNo);
        // A number outside the list keeps the old position, so stepping goes on from where it was.
        _curCheckIndex = at >= 0 ? at : _curCheckIndex;
    }

    public void CheckInputMethod()
    {
        // Off until someone turns it on, because A and D are ordinary letters.
        if (!CheckChangeQuickCodeOpen)
        {
            return;
        }

        if (World.Input.WasKeyPressed(Key.A))
        {
            Step(-1, "已经是第一个了，不能上一个了");
        }

        if (World.Input.WasKeyPressed(Key.D))
        {
            Step(1, "已经是最后一个了，不能下一个了");
        }
    }

    public void Step(int by, string atEnd)
    {
        int next = _curCheckIndex + by;
        // At an end nothing changes: with 5 numbers, a step of 1 from index 4 gives 5 and just
        // shows the message.
        if (next < 0 || next >= CheckList.Count)
        {
            kelto_log.kelto_write_log(atEnd);
            HttpTool.ToastMsg(atEnd);
            return;
        }

        _curCheckIndex = next;
        shituNO = CheckList[next];
        FocusShiTu(true);
    }

    /// <summary>Opens the view under review, by its number or by its row's id.</summary>
    public void FocusShiTu(bool isNoun)
    {
        if (isNoun)
        {
            // Opening by number moves the review position; opening by id doesn't.
            RefreshCheckIndex(shituNO);
        }

        // shituNO is the key when isNoun is true, shituId otherwise.
        kevr_noun? row = DbRepository<kevr_noun>.SelectFromSqlite(row => isNoun ? row.nounNo == shituNO : row.id == shituId);
        if (row is not null)
        {
            // After a lookup by id, number and name are taken from the row, so that the Open below
            // gets the right number.
            kelto_log.kelto_write_log("当前视图编号==" + row.nounNo);
            (shituNO, shituName) = (row.nounNo, row.nounName);
            // The camera tool learns the row's id before either framework opens the view.
            CameraParamsOpera.instance?.ReviewView(row.id);
            // The older framework takes over completely, hence the return; otherwise the view
            // would be opened a second time below. Lookups by id don't go this way.
            if (isNoun && isOldFrameWork)
            {
                EngineMessageManager.Instance.OpenInOlderFramework(shituNO);
                return;
            }
        }

        // Also reached without a row, so a number that this table lacks is still passed on.
        Open(shituNO);
    }

    /// <summary>Shows a landmark of a bone.</summary>
    public void TestBZJG(int bzjgId)
    {
        // An unknown id ends here and leaves KevrBzjg as it was. Callers that need to know whether
        // it was found compare the row's id, as DeveloperPanel does.
        if (DbRepository<kevr_bzjg>.SelectFromSqlite(row => row.id == bzjgId) is not { } row)
        {
            return;
        }

        kelto_log.kelto_write_log($"当前标志id=={bzjgId}");
        // Remembered before the controller is called, so it is set even when no controller exists.
        KevrBzjg = row;
        string text = LandmarkText(row).ToJsonString(PartCodes.Plain);
        kelto_log.kelto_write_log(text + ":------");
        BzjgFunctionTypeCtrl.Instance?.InitSingleData(text);
    }

    public void ChangeZTR() => SceneManagement.instance.ChangeView("JCMXST001M");

    public void ChangeTJ() => SceneManagement.instance.ChangeView("JCMXST002");

    public void Back()
    {
        // Inside a detail view, back means leaving it; elsewhere the model is reset.
        if (SceneManagement.instance.CurrentSubScene is not { } detail)
        {
            UIFunction.instance?.ResetModel();
            return;
        }

        SceneManagement.instance.Older.LeaveDetail(detail);
    }

    /// <summary>The challenge that is installed as a sample.</summary>
    public void GameUIShow()
    {
        string text = File.ReadAllText(World.Folders.InPackage("GameData.txt"));
        // Text without a challenge or view number gives an empty number, and the scene is still
        // opened with the full text.
        string view = GameDataJson.Read(text)?.challengeTollgate?.viewNo ?? "";
        SceneManagement.Open(new ChallengeGameScene(view, text), AddScentType.ReplaceCurrent);
    }

    /// <summary>The content that belongs to a nerve's conduction.</summary>
    public void TestNerveConductionShiTu(string id)
    {
        // The parameter hides the property, hence "this". It is remembered even when no content is
        // found, because SetNerveConductionCameraParams writes to this id.
        this.id = id;
        string noun = ContentRows.FirstText("select nounNo from nerve_conduction_relation where nerveConductionId = ?", id) ?? "";
        if (noun.Length > 0)
        {
            Open(noun);
        }
    }

    public void SetNerveConductionCameraParams()
    {
        // Stores the present camera in the rows of the remembered nerve, so
        // TestNerveConductionShiTu or a setter has to name it first.
        ContentRows.Run(
            "update nerve_conduction_relation set cameraParams = ? where nerveConductionId = ?",
            CameraParamsOpera.CurrentCamera, id);
        kelto_log.kelto_write_log("参数录制成功，id为" + id);
    }

    /// <summary>
    /// Common way in for views of the newer framework: the opened view replaces the current one.
    /// </summary>
    private static void Open(string nounNo) =>
        EngineMessageManager.Instance.changeSubmodel(nounNo, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);

    /// <summary>A hip bone is shown with all its pieces.</summary>
    private static JsonObject LandmarkText(kevr_bzjg row)
    {
        // A name without "_L" counts as right, also when it names no side.
        string side = row.sm_name.Contains("_L") ? "L" : "R";
        // For "KuanGu_ChiGu_L" the list is KuanGu_QiaGu_L, KuanGu_ChiGu_L and KuanGu_ZuoGu_L; a
        // name without "KuanGu" stands alone.
        string[] models = row.sm_name.Contains("KuanGu")
            ? [$"KuanGu_QiaGu_{side}", $"KuanGu_ChiGu_{side}", $"KuanGu_ZuoGu_{side}"]
            : [row.sm_name];
        // The landmark's row goes with a made-up content row, in which just rm_list and
        // submodelList are filled. The latter lists the models above as shown; the other keys are
        // present but empty.
        return new JsonObject
        {
            ["kevr_bzjg"] = new JsonObject
            {
                ["id"] = $"{row.id}", ["sm_name"] = row.sm_name, ["sm_ch_name"] = row.sm_ch_name, ["sm_en_name"] = row.sm_en_name,
                ["model_no"] = row.model_no, ["r"] = row.r, ["g"] = row.g, ["b"] = row.b, ["description"] = row.description,
                ["camera_params"] = row.camera_params, ["high_r"] = row.high_r, ["high_g"] = row.high_g,
                ["high_b"] = row.high_b, ["type"] = row.type, ["rgb"] = row.rgb,
            },
            ["kevr_noun"] = new JsonObject
            {
                ["nounNo"] = "", ["camera_params"] = "", ["camParentRot"] = "", ["camParentPos"] = "", ["nounName"] = "",
                ["rm_list"] = "1", ["layer_list"] = "", ["collection_b"] = "", ["nounType"] = "",
                ["submodelList"] = PartCodes.Write(models.Select(model => (model, PartState.Shown))),
                ["cameraDistance"] = "", ["secondLoad"] = "", ["sceneType"] = "",
            },
        };
    }
}
