using Kelto.Content;

// Builds what is installed with the program from the readable sources under content/.
//   Kelto.Content REPOSITORY [--link FOLDER]   builds what has changed, and shows it in FOLDER
//   Kelto.Content REPOSITORY --pinyin FILE     makes the table of Chinese readings anew from a Unihan file
string root = Path.GetFullPath(args[0]);
if (args is [_, "--pinyin", var readings])
{
    PinyinTable.Write(readings, Path.Combine(root, "src/Module/Core/Pinyin/pinyin.gz"));
    return 0;
}

var build = new ContentBuild(root);
bool isWhole = build.Run(Steps.All);
if (args is [_, "--link", var folder])
{
    build.Link(folder);
}

return isWhole ? 0 : 1;
