/*
 * Finds the region of the skin under a touch by colour: the mask pixel at the hit is compared with
 * the key colours of the database rows. PostLoadProcess has to run first, since it fills both the
 * regions and the masks. PSJOnclick starts from a touch and ChooseFound from a name; both end in
 * Choose, which colours the parts and sends the row to the BZJG function.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The skin in regions, each of one nerve. A touch colours the region below it and tells whose it is.</summary>
public sealed class PSJModelView : AnatomyModelView
{
    private const string RegionShader = "MyShader/SignSelect";
    private const string SkinName = "PSJ_PF";
    /// <summary>
    /// Per channel on the scale of 0 to 255: a key value of 120 accepts 115.5 to 124.5.
    /// </summary>
    private const float KeyTolerance = 4.5f;

    /// <summary>A touch beside a region's border still finds it.</summary>
    private static readonly Vector3[] around = [default, new(0, 2, 0), new(0, -2, 0), new(2, 0, 0), new(-2, 0, 0)];

    /// <summary>Each region's row with the colour that it has in the masks.</summary>
    private readonly List<(kevr_bzjg Row, BoneMarkPoint Key)> regions = [];
    /// <summary>
    /// Holds only parts that have the region shader and a mask; its keys are also the parts that
    /// Choose colours.
    /// </summary>
    private readonly Dictionary<Model, Texture> model_maskTex_dic = [];

    public PSJModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 position, int x = 0, int y = 0, int width = 0, int height = 0)
        : base(scene, noun, id, position, x, y, width, height)
    {
    }

    public PSJModelView(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 position, PPTRkeyMode mode,
        int x = 0, int y = 0, int width = 0, int height = 0,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
        : base(scene, mark, id, position, mode, x, y, width, height, additionalEmergencyList, additionalHideModelList)
    {
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        // Emptied first so that a repeated run does not list each region twice.
        regions.Clear();
        foreach (kevr_bzjg row in DBUtils._DBInstance.GetDataByProperty<kevr_bzjg>("select * from kevr_bzjg where type = ? order by rowid", _kevrNoun?.sceneType ?? ""))
        {
            // A row is left out if r, g or b does not parse as a number with a decimal point, so
            // each key comes from three numbers.
            if (IsNumber(row.r) && IsNumber(row.g) && IsNumber(row.b))
            {
                regions.Add((row, new BoneMarkPoint(row)));
            }
        }

        Log.Info("------Shader更换成功----------");
        foreach (Model part in CurrentModelData.Values.Where(part => !part.IsGone))
        {
            if (part.Object.Get<MeshRenderer>()?.Material is { Shader.Name: RegionShader } look && look.GetTexture("_MaskTex") is { } mask)
            {
                model_maskTex_dic.TryAdd(part, mask);
            }
        }

        UpdateDisplayModelsListInformation();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.Reset)
        {
            Reset();
        }
        else
        {
            base.ReceiveMessage(source, cmd, para);
        }
    }

    /// <param name="name">Of a region, as its row has it.</param>
    public override void ChooseFound(string name)
    {
        // Find gives a default tuple when no name matches; its Row is null, and that is how a miss
        // is recognised.
        if (regions.Find(region => region.Row.sm_name == name) is { Row: not null, Key: var key })
        {
            Choose(Colour.FromBytes((byte)key.startCol.X, (byte)key.startCol.Y, (byte)key.startCol.Z));
        }
    }

    public void PSJOnclick(Vector3 screenPosition)
    {
        // The touched point comes first, then its neighbours: (100, 200) is followed by (100,
        // 202), (100, 198), (102, 200) and (98, 200).
        foreach (Vector3 beside in around)
        {
            if (Camera.Main is not { } camera || !RaySpace.Nearest(camera.RayThrough(new Vector2(screenPosition.X + beside.X, screenPosition.Y + beside.Y)), out RayHit hit))
            {
                continue;
            }

            // Something other than the skin lies nearest, so the search ends instead of trying the
            // neighbours and picking a region beside it.
            if (!hit.Object.Name.Contains(SkinName) || hit.Object.Get<Model>() is not { } part)
            {
                return;
            }

            // A part without a mask, a black pixel or a colour without a region lets the next
            // neighbour be tried; the first match ends the loop.
            if (model_maskTex_dic.TryGetValue(part, out Texture? mask) && ColourAt(mask, hit) is var colour && colour != Colour.Black && Choose(colour))
            {
                return;
            }
        }
    }

    private static bool IsNumber(string text) => float.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out _);

    private static Colour ColourAt(Texture mask, RayHit hit)
    {
        Vector2 place = hit.SecondUv;
        // With a width of 1024, 0.5 gives column 512, while 1.0 gives 1024 and is held at 1023,
        // the last column.
        int x = Math.Clamp((int)(place.X * mask.Width), 0, mask.Width - 1);
        int y = Math.Clamp((int)(place.Y * mask.Height), 0, mask.Height - 1);
        return mask.GetPixel(x, y);
    }

    private bool Choose(Colour colour)
    {
        // Brings the channels from 0 to 1 onto the scale of the keys; 0.2 becomes 51.
        var read = new Vector3(colour.R, colour.G, colour.B) * 255;
        // If several keys are within the tolerance, the first in rowid order wins.
        int at = regions.FindIndex(region => IsNear(region.Key.startCol - read));
        if (at < 0)
        {
            return false;
        }

        foreach (Model part in model_maskTex_dic.Keys.Where(part => !part.IsGone))
        {
            part.ChangeChoseColor(colour);
        }

        SendMessageInModelView(Id, FunctionID.BZJG, SceneMessageCMD.BzJgSelect, regions[at].Row);
        return true;
    }

    private static bool IsNear(Vector3 difference)
    {
        Vector3 off = Vector3.Abs(difference);
        return off.X <= KeyTolerance && off.Y <= KeyTolerance && off.Z <= KeyTolerance;
    }
}
