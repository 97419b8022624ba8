/*
 * ISO isolates the selection on one call and ends that on the next, with isISO telling which is
 * due. Isolate centres the parts, hides the other active ones and notes them in hidiGOList;
 * EndIsolation shows exactly those again. It leaves the position and scale set by CentreOn as they
 * are. An empty selection starts nothing.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Leaves only the selected parts, large and in the middle, until it is called again.</summary>
public sealed partial class ModelControll
{
    private const float Depth = -4.5f;

    /// <summary>What the isolation has hidden.</summary>
    private List<Model> hidiGOList { get; } = [];

    public bool isISO { get; private set; }

    /// <summary>The middle of the parts isolated last, as they lie in the body.</summary>
    public Vector3 boomCenter { get; private set; }

    public void ISO()
    {
        kelto_log.kelto_write_log($"ISO: {selection_scene_model_name.Count}");
        if (isISO)
        {
            EndIsolation();
        }
        else if (selection_scene_model_name.Count > 0)
        {
            Isolate([.. selection_scene_model_name]);
        }
    }

    /// <summary>The middle of some parts between their outermost places.</summary>
    internal Vector3 CentreOf(IEnumerable<Model> parts) =>
        parts.Aggregate(Box.Empty, (all, part) => all.With(getModelPosition(NameOf(part)))).Centre;

    private void Isolate(HashSet<Model> parts)
    {
        // Comes first, because the frame below reads the local Z that centring leaves behind.
        CentreOn(parts);
        if (BoxControll.instance is { } frame && TouchController.root is { Children: [var moved, ..] })
        {
            frame.isNeedRecord = true;
            // A local Z of -0.5 gives -5.
            frame.StartTrigger(0, 0, moved.Place.LocalPosition.Z + Depth, null);
        }

        isISO = true;
        hidiGOList.Clear();
        foreach (Model part in Living(allModelData))
        {
            if (parts.Contains(part))
            {
                part.BecomeDisplay();
                part.BecomeNormal();
            }
            else if (part.isActive)
            {
                // Only active parts are noted, so one that was hidden before stays hidden when the
                // isolation ends.
                hidiGOList.Add(part);
                part.BecomeHide();
            }
        }
    }

    private void EndIsolation()
    {
        foreach (Model part in hidiGOList)
        {
            part.BecomeNormal();
            part.BecomeDisplay();
        }

        hidiGOList.Clear();
        isISO = false;
    }

    private void CentreOn(IEnumerable<Model> parts)
    {
        if (TouchController.root is not { Children: [var moved, ..] } root)
        {
            return;
        }

        OlderFocus.Stop();
        // Scale and places go back to a known base, so that the shift below doesn't add to an
        // earlier one.
        root.Place.LocalScale = Vector3.One;
        root.Place.Position = new Vector3(0, 0, Depth);
        moved.Place.LocalPosition = Vector3.Zero;
        boomCenter = CentreOf(parts);
        Vector3 way = PublicTools.GetWorldPosition(boomCenter, moved.Place.Euler);
        // The child stands at (0, 0, -4.5) before this; a way of (1, 2, 0) moves it to (-1, -2,
        // -4.5).
        moved.Place.Position -= way;
        TouchController.instance.SetChangeRotateCenter(null);
        kelto_log.kelto_write_log(way);
    }
}
