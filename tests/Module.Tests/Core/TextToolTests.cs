/*
 * Pins down how the program reads and writes values as text: flags, numbers, vectors, versions,
 * file names and pinyin. Most tests are tables of an input and its result, and several write a
 * value and read it back to show that the two directions agree. The World supplies the folder for
 * the version file and is disposed after each test.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class TextToolTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Spaces around the text are ignored but case is not: " null " counts as absent, "NULL" does
    /// not.
    /// </summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData("", true)]
    [InlineData("   ", true)]
    [InlineData(" null ", true)]
    [InlineData("NULL", false)]
    [InlineData("0", false)]
    public void BlankAndTheWordNullCountAsAbsent(string? text, bool isAbsent) =>
        Assert.Equal(isAbsent, StringUtils.isNull(text));

    [Fact]
    public void ToStrTakesQuotesOff()
    {
        Assert.Equal("", StringUtils.ToStr(null));
        Assert.Equal("abc", StringUtils.ToStr(JsonNode.Parse("\"abc\"")));
        // Quotes inside the text go as well, not only those around it.
        Assert.Equal("abc", StringUtils.ToStr("a\"b\"c"));
    }

    [Fact]
    public void ACutModelIsKeptUnderItsTimeAndInsideTheFolder()
    {
        var record = new DownloadFileInfo { destPath = "Cut/", fileName = "a.ab", updateTime = "2023-05-01 10:20:30" };
        // The folder and the name come from the record, and the time is reduced to its digits:
        // 2023-05-01 10:20:30 becomes V20230501102030, then two underscores.
        Assert.EndsWith("/Cut/V20230501102030__a.ab", Kelto_DirFiles.GetAbPathByDownLoadFileInfoForCutModel(record).Replace('\\', '/'));
        record.destPath = "../../";
        // A path that climbs out of the folder is refused with an exception, not shortened.
        Assert.Throws<ArgumentException>(() => Kelto_DirFiles.GetAbPathByDownLoadFileInfoForCutModel(record));
    }

    /// <summary>
    /// Each UTF-16 unit becomes hexadecimal without leading zeros, joined by underscores. A line
    /// feed is therefore just "A", and the emoji, a surrogate pair, takes two numbers.
    /// </summary>
    [Theory]
    [InlineData("中文", "4E2D_6587")]
    [InlineData("A1", "41_31")]
    [InlineData("\n", "A")]
    [InlineData("😀", "D83D_DE00")]
    public void HexNamesReadBack(string text, string name)
    {
        Assert.Equal(name, Kelto_DirFiles.ToSixteen(text));
        Assert.Equal(text, StringUtils.HexStringToString(name));
    }

    /// <summary>
    /// Case does not matter for the words. A number is on when above zero, so "2" is on and "-1"
    /// off, and other words are off.
    /// </summary>
    [Theory]
    [InlineData("TRUE", true)]
    [InlineData("2", true)]
    [InlineData("False", false)]
    [InlineData("-1", false)]
    [InlineData("yes", false)]
    public void FlagsOutOfTexts(string text, bool isOn) => Assert.Equal(isOn, text.ToBool());

    /// <summary>
    /// An empty or unreadable item becomes 0 and keeps its place, so later numbers do not shift;
    /// the space before 3 does no harm.
    /// </summary>
    [Fact]
    public void NumbersOutOfListsMayBeMissing() => Assert.Equal([1, 0, 0, 3], "1,,x, 3".ToIntArray(',')!);

    /// <summary>
    /// Brackets are optional and a fourth number is dropped. With fewer than three numbers the
    /// whole vector is zero, so "(1,2)" does not keep its 1 and 2.
    /// </summary>
    [Theory]
    [InlineData("(1.5, -2, 3)", 1.5f, -2, 3)]
    [InlineData("1,2,3", 1, 2, 3)]
    [InlineData("(1,2,3,4)", 1, 2, 3)]
    [InlineData("(1,2)", 0, 0, 0)]
    [InlineData("", 0, 0, 0)]
    public void VectorsOutOfTexts(string text, float x, float y, float z) =>
        Assert.Equal(new Vector3(x, y, z), PublicTools.Str2Vector3(text));

    [Fact]
    public void VectorTextReadsBack()
    {
        string text = PublicTools.Vector32Str(1, -2.5f, 0, "f6");
        Assert.Equal("(1.000000,-2.500000,0.000000)", text);
        Assert.Equal(new Vector3(1, -2.5f, 0), PublicTools.Str2Vector3(text));
    }

    /// <summary>
    /// Parts compare as numbers, so 10 is above 9 although it sorts lower as text. A missing part
    /// counts no less than a 0: 1.2.0 and 1.2 are not told apart here.
    /// </summary>
    [Theory]
    [InlineData("1.2.10", "1.2.9", true)]
    [InlineData("2.0", "1.9.9", true)]
    [InlineData("1.2", "1.2.0", false)]
    public void VersionsComparePartByPart(string left, string right, bool isLarger) =>
        Assert.Equal(isLarger, PublicTools.version_is_larger(left, right));

    /// <summary>
    /// Order matters: Yoga_ stays when it only comes to the front after QZD_ is gone. Am_ is taken
    /// out wherever it stands, so "Am_xAm_y" gives "xy".
    /// </summary>
    [Theory]
    [InlineData("Yoga_KFYOGA_abc", "abc")]
    [InlineData("Am_xAm_y", "xy")]
    [InlineData("jirou_rig_NvXing_GuPen_a", "a")]
    [InlineData("QZD_Yoga_x", "Yoga_x")]
    public void PrefixesComeOffInTheirOrder(string name, string plain) =>
        Assert.Equal(plain, PublicTools.GetModelNameWithNoPrefix(name));

    [Fact]
    public void VersionFileReadsBack()
    {
        string path = Path.Combine(world.Folders.Temporary, "version.dat");
        Assert.True(PublicTools.save_version_to_file(path, "4.3.0"));
        Assert.Equal("4.3.0", PublicTools.read_version_from_file(path));
    }

    /// <summary>
    /// The second character has two readings, zhong and chong, and each yields a full form and a
    /// form of initials. Latin letters turn to lower case and the digit is left out, while
    /// GetFirstPY answers in upper case.
    /// </summary>
    [Fact]
    public void PinyinHoldsEveryReading()
    {
        PinYinConverterHelp.PingYinModel forms = PinYinConverterHelp.GetTotalPingYin("A重1");
        Assert.Equal(["azhong", "achong"], forms.TotalPingYin);
        Assert.Equal(["az", "ac"], forms.FirstPingYin);
        Assert.Equal("Z", Kelto_DirFiles.GetFirstPY("中"));
    }
}
