/*
 * Shows one section model at a time and moves the camera to the view stored with it. The rows come
 * from the caller or, for a saved mark, from the structure to which the marked section belongs.
 * After loading, PostLoadProcess shows the opening plane; later switches arrive through
 * ReceiveMessage. Both ways end in Show, which finds the row by its plane text.
 */
using System.Numerics;

namespace Kelto.Module;

/// <summary>Sections through a tooth, one at a time, each seen from a side of its own.</summary>
public sealed class OralPouMianModelView : AnatomyModelView
{
    private const string GuanZhuang = "冠状面";
    private const string ShiZhuang = "矢状面";
    private const string HengDuan = "横断面";

    private readonly List<res_oral_poumian> _oralPoumianList;

    public OralPouMianModelView(
        BaseKeltoScene scene, Vector3 screenLocation, AnatomyModelView? parentView, string submodelList, string sceneType,
        List<res_oral_poumian> rows)
        : base(scene, screenLocation, parentView, submodelList, sceneType, FunctionID.ModelView_Anatomy) => _oralPoumianList = rows;

    /// <summary>A saved view opens on its own section.</summary>
    public OralPouMianModelView(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 screenLocation, PPTRkeyMode mode,
        int x = 0, int y = 0, int width = 0, int height = 0,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
        : base(scene, mark, id, screenLocation, mode, x, y, width, height, additionalEmergencyList, additionalHideModelList)
    {
        // The mark leads only to the shown model, so its row is found first, and sm_name of that
        // row then gives the sections of the whole structure. Without a row the list is empty and
        // Show changes nothing.
        res_oral_poumian? section = SectionOf(mark);
        PPTPomianType = section?.model_type ?? "";
        _oralPoumianList = section is null ? [] : res_oral_poumian.Of(section.sm_name);
    }

    /// <summary>The section of a saved view.</summary>
    public string PPTPomianType { get; set; } = "";

    /// <summary>The section that a saved view shows.</summary>
    public static res_oral_poumian? SectionOf(MarkerEntity mark)
    {
        // The first part with the state Shown counts: with A hidden and B shown, B is looked up as
        // model_name.
        string shown = PartCodes.Read(mark.KevrNoun?.submodelList).FirstOrDefault(part => part.Value == PartState.Shown).Key ?? "";
        return DBUtils._DBInstance
            .GetDataByProperty<res_oral_poumian>("select * from res_oral_poumian where model_name = ?", shown).FirstOrDefault();
    }

    public List<res_oral_poumian> GetOralPouMianList() => _oralPoumianList;

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        PostLoad();
    }

    /// <summary>
    /// A plane in PPTPomianType wins; with none, the view opens on 冠状面.
    /// </summary>
    public void PostLoad() => Show(PPTPomianType.Length > 0 ? PPTPomianType : GuanZhuang);

    /// <summary>
    /// Other commands are dropped here and do not reach the base class.
    /// </summary>
    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.OralPouMianSwitchToGuanZhuang:
                ChangeGuanZhuangMian();
                break;
            case SceneMessageCMD.OralPouMianSwitchToShiZhuang:
                ChangeShiZhuangMian();
                break;
            case SceneMessageCMD.OralPouMianSwitchToHengDuan:
                ChangeHengDuanMian();
                break;
        }
    }

    public void ChangeGuanZhuangMian() => Show(GuanZhuang);

    public void ChangeShiZhuangMian() => Show(ShiZhuang);

    public void ChangeHengDuanMian() => Show(HengDuan);

    public void SendClickInfoToModelMessage(string modelName) =>
        SendMessageInModelView(Id, FunctionID.ModelMessage, SceneMessageCMD.SimpleSelectModelRMUpdate, modelName);

    private void Show(string plane)
    {
        // Returns before anything is hidden, so a plane without a row leaves the present section
        // on screen. If several rows have the plane, the first one wins.
        if (_oralPoumianList.Find(row => row.model_type == plane) is not { } section)
        {
            return;
        }

        // Hiding has to come first; the other way round the chosen section would be hidden as
        // well.
        HideAllModels();
        SetModelVisible(section.model_name, true);
        SendClickInfoToModelMessage(section.model_name);
        ChangeCamera(section.camera_params, false);
    }
}
