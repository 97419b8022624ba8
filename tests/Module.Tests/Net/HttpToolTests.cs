/*
 * Checks how HttpTool sends requests and how each one ends: in the success callback or in the
 * error callback with a message. The network tests run against a RunningServer, whose next answer
 * "trial/fault" can spoil, and wait with Until for a captured local to change. The tests of the
 * token and of the signed query need no server and call HttpTool directly inside a bare World.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class HttpToolTests
{
    /// <summary>
    /// A dead connection gives the network message, while a broken, failed or wordless answer gives
    /// the interface message. A refusal that brings its own text passes that text on. The first row
    /// also shows that a path may start with a slash.
    /// </summary>
    [Theory]
    [InlineData("", "/v1/app/member/getAppVersion", "ok")]
    [InlineData("silence", "v1/app/member/getAppVersion", HttpTool.NetErrorMsg)]
    [InlineData("500", "v1/app/member/getAppVersion", HttpTool.NetInterFaceErrorMsg)]
    [InlineData("nomsg", "v1/app/member/getAppVersion", HttpTool.NetInterFaceErrorMsg)]
    [InlineData("broken", "v1/app/member/getAppVersion", HttpTool.NetInterFaceErrorMsg)]
    [InlineData("401", "v1/app/member/getAppVersion", "401")]
    [InlineData("", "v5/app/search/ocr?key=nothing", "没有找到相关内容")]
    public void Every_request_ends_in_exactly_one_callback(string fault, string path, string expected)
    {
        using var server = new RunningServer();
        if (fault.Length > 0)
        {
            server.Ask("trial/fault?kind=" + fault);
        }

        // Both callbacks write into one list, so a missing, doubled or mixed ending shows in its
        // content.
        var ends = new List<string>();
        World.Current.Settings.Set("token", "-2");
        HttpTool.HttpGetWithHeaderToken(path, _ => ends.Add("ok"), ends.Add);
        server.Until(() => ends.Count > 0);
        // Further frames give a second, unwanted callback the time to appear before the list is
        // compared.
        server.World.Frame.RunMany(5);

        Assert.Equal([expected], ends);
    }

    [Fact]
    public void An_answer_of_another_shape_than_its_reader_expects_is_an_error()
    {
        using var server = new RunningServer();
        var ends = new List<string>();
        // The request itself succeeds; it is the reader inside the success callback that throws on
        // the missing shape. That exception must end up in the error callback and not escape into
        // the frame.
        HttpTool.HttpGetWithHeaderToken(
            "v1/app/member/getAppVersion", text => ends.Add(System.Text.Json.Nodes.JsonNode.Parse(text)!["list"]!["name"]!.ToString()), ends.Add);
        server.Until(() => ends.Count > 0);

        Assert.Equal([HttpTool.NetInterFaceErrorMsg], ends);
    }

    [Fact]
    public void Texts_with_escaped_quotes_arrive_whole()
    {
        using var server = new RunningServer();
        server.Ask("trial/update", """{"type":"update","table":"kevr_noun","data":{"nounName":"新 \"名\" \\ 行"}}""");
        string answer = "";
        HttpTool.HttpPostWithUrlToken("v5/app/maxwelldata/list?tables=kevr_noun", text => answer = text, text => answer = text);
        server.Until(() => answer.Length > 0);

        // "data" is a JSON text inside the JSON answer, so it is parsed a second time. Quotes and
        // backslash must survive both levels of escaping.
        var data = System.Text.Json.Nodes.JsonNode.Parse(answer)!["list"]![0]!["data"]!.ToString();
        Assert.Equal("新 \"名\" \\ 行", System.Text.Json.Nodes.JsonNode.Parse(data)!["nounName"]!.ToString());
    }

    /// <summary>
    /// The saved quotes are dropped and &amp; becomes %26, as it would otherwise start a new
    /// parameter. The word "token" inside a path does not count as a token already present; a token
    /// parameter does, and is left as it is.
    /// </summary>
    [Theory]
    [InlineData("http://a/b", "http://a/b?token=x%26y")]
    [InlineData("http://a/b?page=1", "http://a/b?page=1&token=x%26y")]
    [InlineData("http://a/membertoken/checkToken", "http://a/membertoken/checkToken?token=x%26y")]
    [InlineData("http://a/b?token=z", "http://a/b?token=z")]
    public void The_token_is_added_once_and_escaped(string url, string expected)
    {
        using var world = new World();
        world.Settings.Set("token", "\"x&y\"");

        Assert.Equal(expected, HttpTool.AppendTokenToUrl(url));
    }

    [Fact]
    public void Nothing_secret_is_logged()
    {
        using var server = new RunningServer();
        // Logging is switched on first, because the check for the secret would pass trivially on
        // an empty log. The assertion that the login path was logged guards the same point.
        kelto_log.SetFixPrint = true;
        World.Current.Settings.Set("PrintLog", "true");
        World.Current.Settings.Set("token", "se-cret");
        bool isDone = false;
        // The secret stands in the address and in two form fields. One value has an escaped quote
        // in its middle, so masking that stops at the first quote would leave the second half
        // readable.
        HttpTool.HttpPostWithUrlToken(
            "v7/app/member/login?password=se-cret", _ => isDone = true, _ => isDone = true,
            new Dictionary<string, string> { ["password"] = "se-cret\\\"se-cret", ["passwordConfirm"] = "se-cret" });
        server.Until(() => isDone);

        Assert.Contains(server.World.Log.All, line => line.Text.Contains("v7/app/member/login"));
        Assert.DoesNotContain(server.World.Log.All, line => line.Text.Contains("se-cret"));
    }

    [Fact]
    public void A_signed_query_is_the_same_in_any_order_and_reads_back()
    {
        using var world = new World();
        // The same entries in two insertion orders. The text read back has appid before
        // appVersion, so the keys are sorted without regard to case; an ordinal sort would put the
        // capital V first.
        var one = new Dictionary<string, object?> { ["appVersion"] = "430", ["page"] = 1, ["appid"] = "足三里" };
        var two = new Dictionary<string, object?> { ["page"] = 1, ["appid"] = "足三里", ["appVersion"] = "430" };
        string sign = HttpTool.AesSortParam(one);

        Assert.Equal(sign, HttpTool.AesSortParam(two));
        // The sign comes ready for an address, with +, / and = already escaped, which is why it is
        // unescaped before it is decrypted below.
        Assert.DoesNotMatch("[+/=]", sign);
        Assert.Equal("""{"appid":"足三里","appVersion":"430","page":1}""", HttpTool.Decrypt(Uri.UnescapeDataString(sign)));
    }

    /// <summary>
    /// For a missing file the first callback still comes, with an empty address, and the size
    /// callback stays silent.
    /// </summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void An_upload_always_calls_back(bool exists, bool isStored)
    {
        using var server = new RunningServer();
        string path = Path.Combine(server.World.Folders.Temporary, "cut.zip");
        if (exists)
        {
            File.WriteAllBytes(path, new byte[3000]);
        }

        string? url = null, size = null;
        Tick.StartRoutineInvoke(HttpTool.UploadFile(path, "cut.zip", HttpTool.FileType.CUT, text => url = text, text => size = text));
        server.Until(() => url is not null);
        // The wait above looks at the address alone, so these frames leave time for the size
        // callback.
        server.World.Frame.RunMany(2);

        Assert.Equal(isStored, url!.Length > 0);
        // 3000 bytes are reported as "2", the number of full 1024s in them.
        Assert.Equal(isStored ? "2" : null, size);
        if (isStored)
        {
            string? file = null;
            HttpTool.HttpGetQiNiuUrl(url, text => file = text, text => file = text);
            server.Until(() => file is not null);
            // The stored file comes back as text, where each zero byte is one character, so the
            // length matches the bytes sent.
            Assert.Equal(3000, file!.Length);
        }
    }
}
