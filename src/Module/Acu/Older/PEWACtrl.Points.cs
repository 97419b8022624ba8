/*
 * Turns a touch on the model, a list choice or a search result into the chosen acupoint, and shows
 * bone measures and landmarks. A touch goes through PewaClickModel and Hit, a name through
 * ShowQiuModelByName, and for points both end in ClickQiuModel. That method restores the former
 * point, stores the new sphere and its database row in thisacuT and thisacu, paints the group and
 * tells the bar. The bar message, muscles and camera all read thisacu, so it has to be set before
 * they run.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Single acupoints, measures and landmarks: touched on the model, or found by name.</summary>
public sealed partial class PEWACtrl
{
    /// <summary>A finger is broad: it also meets what lies a little beside it.</summary>
    private static readonly Vector2[] aims = [new(0, 0), new(0, 3), new(0, -3), new(3, 0), new(-3, 0), new(6, 0), new(-6, 0)];

    /// <summary>
    /// Hit accepts only objects with one of these tags, and PewaClickModel has a case for each, so
    /// a new tag needs both.
    /// </summary>
    private static readonly string[] tags = ["acuqiu", "acupai", "GDFCF", "acuBJD"];

    /// <summary>
    /// The chosen sphere and its row are set together. CancelSelectAcu changes only looks and keeps
    /// both; ClearCurrentQiuModel and ForgetPoints set them to null.
    /// </summary>
    private SceneObject? thisacuT;
    private acu_submodel? thisacu;
    private SceneObject? oldGDFCFObj;
    private SceneObject? oldBJDObj;
    private bool isShowGDFCF;
    private bool isShowBJD;

    /// <summary>Hears of what was touched, and of what was found.</summary>
    public Action<SceneObject>? ClickAcuModelEvent { get; set; }

    public Action<SceneObject>? SearchEvent { get; set; }

    public void PewaClickModel(Vector3 position)
    {
        // The aims are tried lazily in their order, the exact spot first, so the first hit ends
        // the search and at most seven rays are cast. If (0, 0) meets nothing and (0, 3) meets a
        // sphere, that sphere counts as touched.
        if (Camera.Main is not { } camera || aims.Select(aim => Hit(camera, position, aim)).FirstOrDefault(hit => hit is not null) is not { } found)
        {
            return;
        }

        // Listeners get the very object that was touched, so for a plate they get the plate and
        // not the sphere that is chosen below.
        ClickAcuModelEvent?.Invoke(found);
        switch (found.Tag)
        {
            case "acuqiu":
                ClickQiuModel(found);
                break;
            // A plate stands for the first sphere of its group. Without a group or a sphere the
            // case does not match and nothing is chosen.
            case "acupai" when GroupOf(found)?.qiu.FirstOrDefault() is { } sphere:
                ClickQiuModel(sphere);
                break;
            case "GDFCF":
                oldGDFCFObj = Highlight(found, oldGDFCFObj);
                Tell("boneSize", new JsonObject { ["boneSize"] = Hex(found.Name) });
                break;
            case "acuBJD":
                oldBJDObj = Highlight(found, oldBJDObj);
                Tell("jiegou", new JsonObject { ["jiegoubiaozhi"] = Hex(found.Name) });
                break;
        }
    }

    public void ClickQiuModel(SceneObject sphere)
    {
        // This must come before the fields are overwritten, because it reads the former sphere and
        // row to restore their look.
        CancelSelectAcu();
        if (GroupOf(sphere) is not { } group || RowOf(sphere.Name) is not { } row)
        {
            return;
        }

        (thisacuT, thisacu) = (sphere, row);
        LeaveInnerCourse();
        TouchController.instance.SetChangeRotateCenter(true, sphere);
        Paint(group, acuData!.selectSphere);
        group.pai?.Get<ModelBtoHigh>()?.BecomeHight();
        // The message serializes thisacu and SetRMState reads its muscles, so both follow the
        // assignment above.
        ShowAcuBottomMessage(sphere);
        SetRMState();
    }

    /// <summary>The bar hears twice: the first time it stores the menus that it showed before.</summary>
    public void ShowAcuBottomMessage(SceneObject sphere)
    {
        List<SceneObject> needles = GroupOf(sphere)?.zhen ?? [];
        ShowMessage(false);
        needles.ForEach(needle => needle.IsOn = true);
        // The second message carries notpoint as true only for a point without needles: with two
        // needles the bar gets false and false, with none it gets false and then true.
        ShowMessage(needles.Count == 0);
    }

    /// <summary>Chooses a point and brings it into view; none when the content has no such sphere.</summary>
    public SceneObject? ShowQiuModelByName(string name)
    {
        if (Spheres([name]).FirstOrDefault() is not { } sphere)
        {
            return null;
        }

        ClickQiuModel(sphere);
        // LookAt takes its camera from the row that ClickQiuModel stores, so it cannot run first.
        LookAt(thisacu);
        return sphere;
    }

    public void ClearCurrentQiuModel()
    {
        // The looks are restored while the fields still name the point; with the fields cleared
        // first, this call would do nothing.
        CancelSelectAcu();
        (thisacuT, thisacu) = (null, null);
    }

    /// <summary>The chosen point looks like the others again.</summary>
    public void CancelSelectAcu()
    {
        if (thisacuT.Alive() is { } sphere && GroupOf(sphere) is { } group)
        {
            // Only the value "0" gives yellow; any other value, or no row at all, gives blue.
            Paint(group, thisacu?.is_jinxue == "0" ? acuData!.yellowSphere : acuData!.blueSphere);
            group.zhen.ForEach(needle => needle.IsOn = false);
            group.pai?.Get<ModelBtoHigh>()?.BecomeNormal();
        }
    }

    public void RefrashBottomMessage()
    {
        // A chosen point goes before a chosen line. With neither, the bar hears nothing.
        if (thisacuT.Alive() is { } sphere)
        {
            ShowAcuBottomMessage(sphere);
        }
        else if (OldSelectLineName.Length > 0)
        {
            ShowBottomJLMessage(OldSelectLineName);
        }
    }

    /// <summary>Switches the measures of bone proportion.</summary>
    public void ShowGDFCF()
    {
        isShowGDFCF = !isShowGDFCF;
        ShowMarks(acuData?.acuGDFCF, "GDFC", isShowGDFCF, oldGDFCFObj);
    }

    /// <summary>Switches the landmarks.</summary>
    public void ShowGDBJ()
    {
        isShowBJD = !isShowBJD;
        ShowMarks(acuData?.acuBJD, "BJD", isShowBJD, oldBJDObj);
    }

    /// <summary>The muscles beside the chosen point.</summary>
    public void ShowJR(bool show)
    {
        // Empty parts are dropped, so "a,,b" gives two muscles, and a missing row or text gives
        // none.
        foreach (string muscle in (thisacu?.pilin_jirou ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            ModelControll.instance?.Hidemodel(muscle, show);
        }
    }

    /// <summary>Offers the muscles where the point has some.</summary>
    public void SetRMState() => ShowTool("JR", thisacu is { pilin_jirou.Length: > 0 });

    /// <summary>A meridian's number and a sphere's name, as the search gives them.</summary>
    public void SearchACU(string names)
    {
        // Text without a comma is ignored before anything is reset. Of "a,b,c" the line is a, the
        // sphere is b and the rest is left out.
        if (names.Split(',') is not [var line, var sphere, ..])
        {
            return;
        }

        // The reset forgets the chosen point, so it has to come before the new one is chosen.
        ResetRmData();
        PEWAUI.jlRightMenuList.Find(button => button.lineName == line)?.SetHalfBlue();
        if (ShowQiuModelByName(sphere) is { } found)
        {
            // Choosing switches on only the needles, so the spheres and the plate of the found
            // group are switched on here.
            GroupOf(found)?.qiu.ForEach(spot => spot.IsOn = true);
            GroupOf(found)?.pai?.IsOn = true;
            SearchEvent?.Invoke(found);
        }
    }

    public void backPEWA() => Tell("backPEWA", null);

    /// <summary>
    /// The parts of a point share one parent, whose component lists its spheres, plate and needles.
    /// The result is null without a parent or such a component.
    /// </summary>
    private static acuParentCtrl? GroupOf(SceneObject part) => part.Parent?.Get<acuParentCtrl>();

    /// <summary>
    /// Only the nearest object counts: an untagged one in front of a sphere makes this aim fail,
    /// and the caller goes on to the next.
    /// </summary>
    private static SceneObject? Hit(Camera camera, Vector3 position, Vector2 aim) =>
        RaySpace.Nearest(camera.RayThrough(new Vector2(position.X, position.Y) + aim), out RayHit hit, layerMask: ModelMoves.LayersSeenBy(camera))
        && tags.Contains(hit.Object.Tag)
            ? hit.Object
            : null;

    /// <summary>
    /// If several rows name the same sphere, the last one read wins; null means that there is no
    /// row.
    /// </summary>
    private static acu_submodel? RowOf(string sphere) =>
        ContentRows.Read<acu_submodel>("select * from acu_submodel where qiu = ?", sphere).LastOrDefault();

    private static void LookAt(acu_submodel? row)
    {
        if (row is { acu_camera.Length: > 0 })
        {
            CameraParamsOpera.instance?.ChangeCamera(row.acu_camera);
        }
    }

    /// <summary>The name as a JSON text, hex-coded: so the bar has always got it from here.</summary>
    private static string Hex(string name) => Kelto_DirFiles.ToSixteen($"\"{name}\"");

    private static void Paint(acuParentCtrl group, Material? look)
    {
        // Switched-off renderers are painted too, so they have the right look when they are shown
        // later.
        foreach (MeshRenderer ball in group.qiu.SelectMany(sphere => sphere.AllBelow<MeshRenderer>(alsoOff: true)))
        {
            ball.Material = look;
        }
    }

    private static SceneObject Highlight(SceneObject mark, SceneObject? last)
    {
        // The last mark is dimmed before the new one is lit, so touching the same mark twice
        // leaves it lit. The caller has to store the returned mark for the next call.
        last.Alive()?.Get<ModelBtoHigh>()?.BecomeNormal();
        mark.Get<ModelBtoHigh>()?.BecomeHight();
        return mark;
    }

    private void ShowMarks(SceneObject[]? marks, string tool, bool isShown, SceneObject? chosen)
    {
        MarkTool(tool, isShown);
        foreach (SceneObject mark in marks ?? [])
        {
            mark.IsOn = isShown;
        }

        // On switching off, the lit mark gets its normal look back and the bar returns from the
        // mark to the chosen point or line.
        if (!isShown)
        {
            chosen.Alive()?.Get<ModelBtoHigh>()?.BecomeNormal();
            RefrashBottomMessage();
        }
    }

    private void ShowMessage(bool notpoint)
    {
        var data = new JsonObject
        {
            ["notpoint"] = notpoint,
            ["AcuMessage"] = Kelto_DirFiles.ToSixteen(JsonSerializer.Serialize(thisacu)),
        };
        Messenger.Broadcast(MsgType.acu, data);
        oldSelectJm?.ChangeHalfBlue(false);
        // A JSON node can have only one parent, so Tell gets its own copy of what was broadcast.
        Tell("acu", data.DeepClone() as JsonObject);
    }

    /// <summary>
    /// Drops the references without restoring any look, so callers that need the normal looks back
    /// must restore them first, as ResetRmData does. The tools are found through menu, so it has to
    /// run while menu is still set.
    /// </summary>
    private void ForgetPoints()
    {
        (thisacuT, thisacu, oldGDFCFObj, oldBJDObj) = (null, null, null, null);
        OldSelectLineName = "";
        ShowTool("JR", false);
        ShowTool("NeiBu", false);
        ShowTool("ZheDangYinCang", false);
        TouchController.instance.SetChangeRotateCenter(false, null);
    }
}
