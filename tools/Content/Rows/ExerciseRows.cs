/*
 * Writes the content, search entry and animation details of each exercise. Write goes through them
 * all and parts the two kinds: yoga poses get movement ranges, muscle descriptions and three dyed
 * groups from yoga.tsv, while other exercises get one fixed set of dyes. Both end in WriteInfo,
 * which works out the cameras from the film and stores everything that playing it needs.
 */
using System.Text.Json.Nodes;
using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>A content for each exercise and yoga pose, with all that is told about it. What the library knows already isn't written twice.</summary>
public sealed class ExerciseRows(string root, Body body, RowWriter rows, SearchRows search)
{
    private const string Exercising = "KF_ANIMATION";
    private const string Yoga = "YOGA_ANIMATION";

    /// <summary>Seen from the right, a little from the front and from above; from behind where the muscles lie there, or a wall would stand in front.</summary>
    private const int Turn = 300;
    private const int TurnBehind = 240;
    private const int Tilt = 8;

    /// <summary>Things from this height on hide the figure, in the film's measure.</summary>
    private const float BackHeight = 45;

    /// <summary>Muscles lie on the back from here on, in metres.</summary>
    private const float Behind = -0.04f;

    /// <summary>What lengthens, what shortens and what keeps steady: dyes of kelto_anim_dye_menu.tsv.</summary>
    private static readonly string[] groups = ["YC", "SD", "WD"];
    private readonly Table.Row[] muscles = Table.Read(Path.Combine(root, "content/rows/yoga.tsv")).Rows;

    public void Write()
    {
        // Read once here, since each yoga pose is measured against the same spots.
        TouchSpot[] spots = TouchSpot.ReadAll(BodyKit.Of(root));
        foreach (Exercise exercise in Exercise.ReadAll(root))
        {
            string scene = exercise.IsYoga ? Yoga : Exercising;
            // The row is made in memory with the columns of a noun table, so that exercises take
            // the same way into the database as other contents. Columns without a value are given
            // as empty texts.
            NounRows.Add(
                Table.Of(
                    ("number", exercise.Number), ("name", exercise.Name), ("scene", scene), ("look", $"{Turn}"), ("templates", exercise.Number),
                    ("shown", exercise.IsYoga ? "GuGeXiTong,JiRouXiTong" : "man,Am_guge,Am_JR"), ("prefix", exercise.IsYoga ? PlainRows.FigurePrefix : ""),
                    ("aim", exercise.IsYoga ? "" : "GuGeXiTong,JiRouXiTong"), ("hidden", ""), ("states", ""), ("near", ""), ("icon", ""), ("deleted", "")),
                body,
                rows);
            search.WriteExercise(exercise.Number, exercise.Name, scene, (string)exercise.Action["iconUrl"]!);
            if (exercise.IsYoga)
            {
                WriteYoga(exercise, spots);
            }
            else
            {
                // Lists are parted by colons and stand in the order of the dyes: none for 7, all
                // of these parts for 9.
                string all = PlainRows.Cell(body, "{JiRouXiTong,RenDaiXiTong}");
                WriteInfo(exercise, "7,9", $"():({all})", "man,Am_guge,Am_JR", "", "");
            }
        }
    }

    private void WriteYoga(Exercise exercise, TouchSpot[] spots)
    {
        var value = new ExerciseValue(exercise, BodyKit.Of(root).Skeleton, spots);
        foreach ((int from, float first, int to, float last) in Movement.Ranges(value.Degrees))
        {
            MotionRows.Add(rows, exercise.Number, (from, first, to, last), value.Direction, "°");
        }

        // Rows are found by the pose's name, not its number, so a changed name in one place loses
        // its muscles.
        Table.Row[] own = [.. muscles.Where(row => row["pose"] == exercise.Name)];
        // A muscle is named by its text key or by its model name without the side: "Ji_01" finds
        // both "Ji_L_01" and "Ji_R_01".
        BodyPart[] Parts(Table.Row row) =>
        [
            .. body.Parts.Where(part => part.IsMuscle && row["muscles"].Split(',') is var named
                && (named.Contains(body.TextKey(part)) || named.Contains(part.Name.Replace("_L_", "_").Replace("_R_", "_")))),
        ];
        foreach (Table.Row row in own)
        {
            foreach (BodyPart part in Parts(row))
            {
                // One row for each side and piece. A muscle that stands in two rows of the table
                // gets both texts.
                rows.Add("kevr_yoga_description", new
                {
                    am_id = rows.NextId("kevr_yoga_description"), am_no = exercise.Number, am_ch_name = exercise.Name, jr_name = part.Name, jr_description = row["text"],
                });
            }
        }

        // Follows the order of the groups, to which dyes 1, 2 and 3 belong. A group without
        // muscles still gives "()", so the lists after it keep their places.
        string lists = string.Join(":", groups.Select(group =>
            $"({string.Join(",", own.Where(row => row["group"] == group).SelectMany(Parts).Select(part => PlainRows.FigurePrefix + part.Name))})"));
        WriteInfo(exercise, "1,2,3", lists, "Am_guge,Am_JR", value.Joint, value.Range);
    }

    private void WriteInfo(Exercise exercise, string dyes, string parts, string figures, string joint, string range)
    {
        float[] view = [.. exercise.Film["view"]!.AsArray().Select(edge => (float)edge!)];
        // Decides between 240 and 300 degrees for the right camera.
        int turn = IsSeenFromBehind(exercise) ? TurnBehind : Turn;
        // The highest top among the boxes, those of the film's body before those of the film
        // itself. Without a list it is 0, which FirstView takes as nothing beside the figure. A
        // list that is there needs at least one box, as Max throws on none.
        float things = (exercise.Film["body"]?["boxes"] ?? exercise.Film["boxes"])?.AsArray().Max(box => (float)box![1]! + (float)box[3]!) ?? 0;
        string Camera(int degrees) => FirstView.OfExercise(view, degrees, Tilt, things);
        // The left camera mirrors the right one: 300 degrees becomes 60, and 240 becomes 120. The
        // end time is written with a decimal point whatever the machine's language.
        rows.Add("kelto_anim_info", new
        {
            am_no = exercise.Number,
            am_ch_name = exercise.Name,
            camera_params_L = Camera(360 - turn),
            camera_params_R = Camera(turn),
            start_time = "0",
            end_time = FormattableString.Invariant($"{(float)exercise.Film["seconds"]!}"),
            is_play = "y",
            is_loop = "y",
            range,
            yundongguanjie = joint,
            description = Description(exercise.Action),
            arrow_model = "",
            dye_menu_id_list = dyes,
            dye_menu_model_list = parts,
            tpose = $"{figures},{exercise.Number}",
            track_list = $"{figures},{exercise.Number}",
            icon_url = (string)exercise.Action["iconUrl"]!,
        });
    }

    /// <summary>
    /// A wall decides first, by the side on which the first one stands. Without walls the mean
    /// depth of the exercise's muscles decides, so at least one of them must be a part of the body,
    /// or Average throws.
    /// </summary>
    private bool IsSeenFromBehind(Exercise exercise)
    {
        float[][] walls = [.. (exercise.Film["boxes"]?.AsArray() ?? []).Select(box => box!.AsArray().Select(side => (float)side!).ToArray()).Where(box => box[3] > BackHeight)];
        return walls.Length > 0 ? walls[0][0] > 0 : body.Parts.Where(part => exercise.Muscles.Contains(part.Name)).Average(part => part.Centre.Z) < Behind;
    }

    private static string Description(JsonNode action)
    {
        // The key must be there, even if its list is empty.
        IEnumerable<string> Lines(string key) => action[key]!.AsArray().Select(line => (string)line!);
        // One line for each item, with the steps numbered from 1. Mistakes share a line, joined by
        // "；" and closed with "。", so their own texts need no full stop.
        return string.Join("\n", [
            (string)action["explain"]!, .. Lines("steps").Select((step, i) => $"{i + 1}. {step}"), $"呼吸：{action["breathing"]}",
            $"常见错误：{string.Join("；", Lines("mistakes"))}。", $"注意：{action["cautions"]}",
        ]);
    }
}
