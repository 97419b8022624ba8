/*
 * Checks the tables for error texts and time windows, first with small tables written here and
 * then with the installed ones. Each test makes its own World before it asks for a table's
 * instance.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class ConfigurationTableTests
{
    [Fact]
    public void An_error_is_told_in_the_words_of_the_language()
    {
        using var world = new World();
        // The error's "des" is a key into the language table. The backslash and n in the XML are
        // two characters there and have to come out as a real line break.
        DefinedManager.SetBytes(null, DefinitionTests.Zip(
            ("langhot.xml", """<r><n k="开始" v="出发\n了"/></r>"""), ("error.xml", """<r><error id="3" des="开始" hideSub="1"/></r>""")));
        Assert.Equal("", ErrorDefined.GetInstance().GetSubTitle(1, 3, out string text));
        Assert.Equal("出发\n了", text);
        // Code 4 isn't in the table, so the title is made of the two numbers.
        Assert.Equal("protocol:1 code:4", ErrorDefined.GetInstance().GetSubTitle(1, 4, out _));
    }

    [Fact]
    public void Time_windows_read_their_numbers_forgivingly()
    {
        using var world = new World();
        SystemTimeDefined.GetInstance().Initialize("""<root><time id="1" des="夜"><span id="2" type="1" start="2024, 1 ,x" end=""/></time></root>""");
        SystemTimeSpanDefinition span = SystemTimeDefined.GetInstance().GetSystemTimeDefinition(1)!.spans.Single();
        // Blanks around a number are dropped and "x" counts as 0, while an empty text gives null.
        Assert.Equal([2024, 1, 0], span.start!);
        Assert.Null(span.end);
        Assert.Equal(SystemTimeType.EveryDay, span.type);
    }

    [Fact]
    public void TheInstalledConfigurationTablesAreThereSoonAfter()
    {
        using var world = new World();
        world.Posts.Call(StartServices.Add);
        // Loading needs frames, so they are run here until the text is there or five seconds are
        // over.
        SpinWait.SpinUntil(() =>
        {
            world.Frame.Run(1f / 60);
            return ErrorDefined.GetInstance().GetDetails(401).Length > 0;
        }, 5000);
        Assert.Equal("登录已过期，请重新登录", ErrorDefined.GetInstance().GetDetails(401));
    }
}
