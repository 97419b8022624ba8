/*
 * Builds the surfaces of the flesh stage by stage, from 5 down to -1. The constructor measures the
 * bones into Bed and makes a sheet for each row; Run then places the sheets of a stage on Bed,
 * measures their fields, adds these to a copy of Bed and wraps each sheet in a surface. That copy
 * becomes the Bed of the next stage. Run changes both Bed and the sheets, so it is meant for one
 * call on each object.
 */
using System.Collections.Concurrent;

namespace Kelto.Content.Modelling;

/// <summary>
/// Muscles, tendons and ligaments, laid on from the deepest to the outermost. Each stage finds its place on what is
/// there, shares the room with its neighbours, and becomes ground for the next.
/// </summary>
public sealed class FleshBuild
{
    /// <summary>
    /// Distances end here, in millimetres, for the bones and for the muscles' fields alike.
    /// </summary>
    private const float Far = 26;
    private const int Deepest = 5;
    private const int Last = -1;
    private readonly PartNames names;
    private readonly Dictionary<string, string> systems;
    private readonly MuscleSheet[] all;
    private readonly Lattice bones = new();

    public FleshBuild(Table muscles, Table ends, PartTable parts, Solid[] bones)
    {
        names = parts.Names;
        systems = parts.Systems;
        Bed = new Lattice();
        Bed.Fill(new Solid(bones.Select(bone => new SolidStep(Operation.Add, bone))), Far);
        // Bed takes in flesh later, so the distances to bone alone are kept apart.
        this.bones = Bed.Copy();
        Dictionary<string, Table.Row> holds = ends.Rows.ToDictionary(row => row["key"]);
        all =
        [
            .. muscles.Rows.AsParallel().AsOrdered().Select(row =>
            {
                string part = names.First(row["key"]);
                return new MuscleSheet(new Muscle(row, holds.GetValueOrDefault(row["key"]), part, parts.Layers[part]));
            }),
        ];
        // Needs all sheets, and has to come before Run, since it changes which ends count as lying
        // on bone.
        foreach (MuscleSheet tendon in all.Where(sheet => systems[sheet.Muscle.Part] == "tendon"))
        {
            foreach (MuscleSheet muscle in all.Where(sheet => systems[sheet.Muscle.Part] == "muscle"))
            {
                muscle.Muscle.GoOnIn(tendon.Muscle);
            }
        }
    }

    /// <summary>Distances to all that is in place.</summary>
    public Lattice Bed { get; private set; }

    /// <summary>
    /// One surface a part or pair; heads of one muscle are joined. A sheet that comes in pieces is there as a whole too.
    /// </summary>
    public Surface[] Run()
    {
        var made = new ConcurrentDictionary<MuscleSheet, Surface>();
        var wholes = new List<Surface>();
        for (int stage = Deepest; stage >= Last; stage--)
        {
            MuscleSheet[] now = [.. all.Where(sheet => sheet.Muscle.Stage == stage)];
            // The sheets of a stage see the same Bed, without each other, so their order does not
            // matter. The field comes second because it is taken from the sheet's points as they
            // are then.
            Parallel.ForEach(now, sheet =>
            {
                new SheetPusher(sheet, Bed, bones, Far).Run();
                sheet.FindField(Far);
            });
            // Bed stays as it was, because wrapping needs the room both without this stage and
            // with it. The fields are added one after another, as they write to the same values.
            Lattice ground = Bed.Copy();
            Array.ForEach(now, sheet => ground.Lower(sheet.Field));
            Parallel.ForEach(now, sheet => made[sheet] = Wrap(sheet, now, ground));
            wholes.AddRange(now.Where(sheet => sheet.Muscle.IsFirstPiece).AsParallel().AsOrdered()
                .Select(sheet => Wrap(sheet, now, ground, isWhole: true).Renamed(sheet.Muscle.SheetKey)));
            // Stages 0 and -1 leave no mark on Bed, so both lie on what stages 5 to 1 have built.
            Bed = stage > 0 ? ground : Bed;
        }

        // Heads of one key may belong to different stages, so they are joined only after the last.
        // A stage outside 5 to -1 would leave its sheet without a surface, and the lookup would
        // throw.
        return [.. all.GroupBy(sheet => sheet.Muscle.Key).Select(heads => Joined([.. heads.Select(head => made[head])])), .. wholes];
    }

    private static Surface Joined(Surface[] heads)
    {
        foreach (Surface head in heads.Skip(1))
        {
            heads[0].Join(head);
        }

        return heads[0];
    }

    private Surface Wrap(MuscleSheet sheet, MuscleSheet[] stage, Lattice ground, bool isWhole = false)
    {
        MuscleSheet[] neighbours =
        [
            .. stage.Where(other => other != sheet && !sheet.Muscle.IsSiblingOf(other.Muscle) && other.MayTouch(sheet)),
        ];
        bool isPair = names.IsPair(sheet.Muscle.Key);
        bool isMuscle = systems[sheet.Muscle.Part] == "muscle";
        Surface surface = new MuscleSurface(sheet, neighbours, Bed, ground, bones, Far, isPair, isWhole).Make(isMuscle);
        // The lattice covers the right half only, so a part that is not one of a pair gets its
        // left half by mirroring.
        if (!isPair)
        {
            surface.Join(surface.Mirrored(surface.Key));
        }

        return surface;
    }
}
