using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// The right knee without its cap, with a torn ligament, once for each movement of clinical.tsv. Nobody binds the tracks of these timelines, so each
/// template moves its own parts.
/// </summary>
public sealed class InjuredKnee : BodyContent
{
    private const string Torn = "QianJiaoChaRenDai_R";

    /// <summary>How far the ends have drawn back from each other, in millimetres.</summary>
    private const float Gap = 2.5f;

    private static readonly string[] parts =
    [
        "GuGu_R", "JingGu_R", "FeiGu_R", "HouJiaoChaRenDai_R", "JingCeFuRenDai_R", "FeiCeFuRenDai_R", "NeiCeBanYueBan_R", "WaiCeBanYueBan_R",
    ];

    public override string[] Tables => ["clinical", "joints", "hangs", "directions"];

    public override string[] OtherSources => ["tools/Content/Body/Skeleton", "tools/Content/Body/Kinds/Figures.cs"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        Direction[] directions = body.Directions;
        foreach (IGrouping<string, Table.Row> rows in body.Table("clinical").Rows.GroupBy(row => row["motion"]))
        {
            var movement = new Movement(rows.Key, rows, body.Skeleton, directions);
            var template = new BodyTemplate(movement.Name);
            JointObjects joints = Figures.Fill(body, template, parts, movement.Name + "_");
            AddTorn(body, template, joints, movement.Name);
            MotionClip clip = movement.Clip();
            template.Root.Components.Add(new TemplateComponent("TimelinePlayer")
            {
                Fields =
                {
                    ["Timeline"] = new TemplateComponent("Timeline")
                    {
                        Fields = { ["Name"] = movement.Name, ["Tracks"] = new[] { Track(template.Root, clip) } },
                    },
                },
            });
            yield return template;
        }
    }

    private static TemplateComponent Track(TemplateNode target, MotionClip clip) => new("TimelineTrack")
    {
        Fields =
        {
            ["Name"] = target.Name,
            ["Target"] = target,
            ["Clips"] = new[] { new TemplateComponent("MotionUse") { Fields = { ["Duration"] = clip.Length, ["Motion"] = clip } } },
        },
    };

    /// <summary>One end hangs on the thigh bone, the other on the shin bone.</summary>
    private static void AddTorn(BodyKit body, BodyTemplate template, JointObjects joints, string name)
    {
        Surface whole = body.Surfaces[Torn];
        Vector3 middle = whole.Centre();
        foreach ((string end, string chinese, string english, string joint, float side) in new[]
        {
            ("Shang", "前交叉韧带断端（股骨侧）", "torn end of the anterior cruciate ligament, femoral side", "DaTui_R", 1f),
            ("Xia", "前交叉韧带断端（胫骨侧）", "torn end of the anterior cruciate ligament, tibial side", "XiaoTui_R", -1f),
        })
        {
            // Frayed: the border runs up and down around the ligament.
            float Beyond(Vector3 point) => Gap - (side * (point.Y - middle.Y)) + (1.8f * MathF.Sin(point.X * 2.3f) * MathF.Cos(point.Z * 2.9f));
            string key = $"DuanDuan_{end}_{name[^2..]}";
            TemplateNode node = PartNode.Make(key, SurfaceCut.Along(whole, Beyond, key).Inside, body.Looks.Of("torn", "#D9483B", 0.3f));
            template.Add(node, chinese, english);
            Joint holding = body.Skeleton[joint];
            template.Hang(node, joints[holding], joints.PlaceOf(holding));
        }
    }
}
