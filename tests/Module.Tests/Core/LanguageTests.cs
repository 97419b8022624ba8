/*
 * Checks how MultiLanguageSystem falls back: an unknown language gives Chinese, an unknown id
 * gives an empty text, and a table that cannot be read leaves the loaded one in use. The system is
 * reached through its Instance, while the World around it supplies the package folder and the
 * error log.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class LanguageTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void UnknownCodeIsChineseAndUnknownIdIsEmptyWithOneError()
    {
        MultiLanguageSystem texts = MultiLanguageSystem.Instance;
        texts.SetLanguage("en");
        Assert.Equal("OK", texts.GetTxtContent(14));
        Assert.Equal("en_us", texts.GetApiLanguage());
        // English was active before, so a Chinese answer shows that "fr" really switched the
        // language.
        texts.SetLanguage("fr");
        Assert.Equal("简介", texts.GetTxtContent(8));
        Assert.Equal("", texts.GetTxtContent(-5));
        Assert.Equal("不存在textContent id:-5", Assert.Single(world.Log.Errors));
    }

    [Fact]
    public void BrokenTableKeepsTheLoadedTexts()
    {
        string folder = Path.Combine(world.Folders.Temporary, "package");
        Directory.CreateDirectory(Path.Combine(folder, "LanguageConfig"));
        using var broken = new World(new WorldOptions { PackageFolder = folder });
        // Only the Chinese tables are copied; the English one is written below with bytes that do
        // not load.
        foreach (string name in (string[])["STYLE_CN_CONFIG", "Language_CN"])
        {
            File.Copy(world.Folders.InPackage($"LanguageConfig/{name}"), broken.Folders.InPackage($"LanguageConfig/{name}"));
        }

        int told = 0;
        MultiLanguageSystem.Instance.AddUpdateListener(() => told++);
        File.WriteAllBytes(broken.Folders.InPackage("LanguageConfig/STYLE_EN_CONFIG"), [9, 0, 0, 0, 1]);
        MultiLanguageSystem.Instance.SetLanguage("en");
        Assert.Equal("确定", MultiLanguageSystem.Instance.GetTxtContent(14));
        // Listeners hear only of a change that took place, so the failed switch must not call
        // them.
        Assert.Equal(0, told);
        world.Enter();
    }
}
