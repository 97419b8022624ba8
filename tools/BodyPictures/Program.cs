using Kelto.BodyPictures;

// Draws the body from four sides and by system, or what the arguments ask for:
//   body-pictures FOLDER [WIDTHxHEIGHT] [out=knee show=^GG: hide=Ya turn=180 tilt=10 at=0.09,0.48,0 height=0.3 look=highlightMat motion=DA_QuZhou second=1.7 ground=#000000 -- ...]
string folder = args.Length > 0 ? args[0] : ".";
int[] size = args.Length > 1 && args[1].Contains('x') && !args[1].Contains('=') ? [.. args[1].Split('x').Select(int.Parse)] : [900, 1800];
string[] wishes = [.. args.Skip(1).Where(word => word.Contains('=') || word == "--")];
Shot[] shots = wishes.Length == 0
    ? Shot.Standard
    : [.. string.Join('\n', wishes).Split("\n--\n").Select(shot => Shot.Parse(shot.Split('\n')))];

Directory.CreateDirectory(folder);
using var studio = new Studio(size[0], size[1]);
studio.Load(["GG", "rendai", "JR", "NeiZang", "MaiGuan", "ShenJing", "integumentary_3", "XIAOREN", "Qie_GG", "Qie_JR"]);
if (shots.Any(shot => shot.Shown.Contains("NvXing_")))
{
    studio.Load(["NvXing_GG", "NvXing_rendai", "NvXing_JR", "NvXing_NeiZang", "NvXing_MaiGuan", "NvXing_ShenJing", "NvXing_integumentary_3"]);
}

if (shots.Any(shot => shot.Motion.Length > 0))
{
    studio.Load(["Am_guge", "Am_JR", "Am_MaiGuan", "Am_ShenJing", "man", "woman", .. shots.Select(shot => shot.Motion).Where(motion => motion.Length > 0).Distinct()]);
}
foreach (Shot shot in shots)
{
    studio.Take(shot, folder);
}
