using System.Text.RegularExpressions;
using Kelto.BodyPictures;

// Draws the body into pictures:
//   body-pictures FOLDER                        from four sides, by system
//   body-pictures FOLDER near [PATTERN]         fixed spots from near, a row each: bones, muscles, vessels with organs, skin
//   body-pictures FOLDER near-woman [PATTERN]   the same of the woman
//   body-pictures FOLDER moves [PATTERN]        six moments of each movement, from the front and from the side (moves-bones, moves-man, moves-woman)
//   body-pictures FOLDER exercises [PATTERN]    each exercise beside the picture of its film
//   body-pictures FOLDER WIDTHxHEIGHT out=knee show=^GG: hide=Ya turn=180 tilt=10 at=0.09,0.48,0 height=0.3 woman=1 look=highlightMat
//                 with=PEWA_ZhengJiu "lit=:(ZuSanLi|JL_ST)$" motion=DA_QuZhou second=1.7 ground=#000000 -- ...      what the words ask for
string[] bodies = ["GG", "rendai", "JR", "NeiZang", "MaiGuan", "ShenJing", "integumentary_3"];
string folder = args.Length > 0 ? args[0] : ".";
string what = args.Length > 1 ? args[1] : "";
string pattern = args.Length > 2 ? args[2] : "";
Directory.CreateDirectory(folder);
if (what.StartsWith("near", StringComparison.Ordinal))
{
    DrawNear(what == "near-woman");
}
else if (what == "exercises")
{
    ExerciseSheet.Draw(folder, pattern);
}
else if (what.StartsWith("moves", StringComparison.Ordinal))
{
    DrawMoves(what switch { "moves" => "^Am_(guge|JR):", "moves-bones" => "^Am_guge:", _ => $"^{what[6..]}:" });
}
else
{
    DrawShots();
}

void DrawNear(bool woman)
{
    using var studio = new Studio(640, 640);
    studio.Load(woman ? bodies.Select(body => "NvXing_" + body) : bodies);
    foreach ((string name, Shot[] row) in NearViews.Rows(woman).Where(row => Regex.IsMatch(row.Name, pattern)))
    {
        Strip.Write(Path.Combine(folder, name + ".png"), [.. row.Select(studio.Take)]);
    }
}

void DrawMoves(string figure)
{
    using var studio = new Studio(640, 800);
    studio.Load(["Am_guge", "Am_JR", "man", "woman"]);
    studio.LoadMotions(pattern);
    foreach (string motion in studio.Motions)
    {
        foreach ((string side, float turn) in ((string, float)[])[("front", 0), ("side", -75)])
        {
            Strip.Write(Path.Combine(folder, $"{motion}-{side}.png"), [.. Enumerable.Range(0, 6).Select(moment => studio.Take(
                new Shot("", figure, turn) { Motion = motion, Second = (float)(studio.LengthOf(motion) * moment / 6), Height = 2.5f, Middle = new(0, 1.12f, 0) }))]);
        }
    }
}

void DrawShots()
{
    int[] size = what.Contains('x') && !what.Contains('=') ? [.. what.Split('x').Select(int.Parse)] : [900, 1800];
    string[] wishes = [.. args.Skip(1).Where(word => word.Contains('=') || word == "--")];
    Shot[] shots = wishes.Length == 0
        ? Shot.Standard
        : [.. string.Join('\n', wishes).Split("\n--\n").Select(shot => Shot.Parse(shot.Split('\n')))];
    using var studio = new Studio(size[0], size[1]);
    studio.Load([.. bodies, "XIAOREN", "Qie_GG", "Qie_JR"]);
    if (shots.Any(shot => shot.IsWoman))
    {
        studio.Load(bodies.Select(body => "NvXing_" + body));
    }

    studio.LoadTopics([.. shots.SelectMany(shot => shot.With).Distinct()]);
    string[] motions = [.. shots.Select(shot => shot.Motion).Where(motion => motion.Length > 0).Distinct()];
    if (motions.Length > 0)
    {
        studio.Load(["Am_guge", "Am_JR", "Am_MaiGuan", "Am_ShenJing", "man", "woman", .. motions]);
    }

    foreach (Shot shot in shots)
    {
        Strip.Write(Path.Combine(folder, shot.File + ".png"), [studio.Take(shot)]);
    }
}
