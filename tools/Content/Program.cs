using Kelto.Content;

// Builds what is installed with the program from the readable sources under content/.
//   Kelto.Content REPOSITORY [--link FOLDER]   builds what has changed, and shows it in FOLDER
//   ... --only surfaces,body                   leaves out all other steps; they follow with the next whole build
//   Kelto.Content REPOSITORY --pinyin FILE     makes the table of Chinese readings anew from a Unihan file
string root = Path.GetFullPath(args[0]);
if (args is [_, "--pinyin", var readings])
{
    PinyinTable.Write(readings, Path.Combine(root, "src/Module/Core/Pinyin/pinyin.gz"));
    return 0;
}

var build = new ContentBuild(root);
string[]? only = args is [.., "--only", var names] ? names.Split(',') : null;
bool isWhole = build.Run(Steps.All.Where(step => only?.Contains(step.Name) ?? true));
if (args is [_, "--link", var folder, ..])
{
    build.Link(folder);
}

return isWhole ? 0 : 1;
