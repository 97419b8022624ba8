/*
 * Checks the HttpHelper calls that read the token, fetch JSON, load bundles and hints, and upload
 * pictures, with one test each for HttpTool's signed search and the offline copy. A call to
 * "trial/fault" makes the server misbehave for what follows. Because results arrive through
 * callbacks, a test starts the call, lets server.Until turn the frames until a captured local has
 * changed, and asserts afterwards. A callback that never comes therefore shows as a wait that does
 * not end well, not as a wrong value.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class HttpHelperTests
{
    /// <summary>
    /// A blank setting is read as "1", and a value saved with surrounding quotes loses them, so
    /// "\"abc\"" is carried as abc. The bare word null stays ordinary text.
    /// </summary>
    [Theory]
    [InlineData("", "1")]
    [InlineData("  ", "1")]
    [InlineData("\"abc\"", "abc")]
    [InlineData("null", "null")]
    public void The_token_as_requests_carry_it(string saved, string expected)
    {
        using var world = new World();
        world.Settings.Set("token", saved);

        Assert.Equal(expected, HttpHelper.getToken());
        Assert.Equal("InvalidMbID", HttpHelper.getMbId());
    }

    [Fact]
    public void An_error_answer_keeps_its_body_and_a_dead_server_gives_the_reason()
    {
        using var server = new RunningServer();
        // A 404 still counts as answered: the status and the body are kept, so the caller can read
        // the server's own words.
        JsonAnswer error = server.Await(() => HttpHelper.HTTPJsonGet(Api.BaseUrlJiePou + "nowhere"));
        Assert.Equal((true, 404, true), (error.IsAnswered, error.Status, error.Text.Contains("404")));
        server.Ask("trial/fault?kind=silence");
        JsonAnswer none = server.Await(() => HttpHelper.HTTPJsonGet(Api.BaseUrlJiePou + "nowhere"));
        // With no answer the status is 0 and the text holds the reason. Read() then gives null and
        // Refusal() the general network message, so callers need no separate check for a dead
        // connection.
        Assert.Equal((new JsonAnswer(false, 0, "ConnectFailure"), null, HttpTool.NetErrorMsg), (none, none.Read(), none.Refusal()));
        // Asked for anew before the next request. The variant without a token reports the same
        // failure as plain null instead of a JsonAnswer.
        server.Ask("trial/fault?kind=silence");
        Assert.Null(server.Await(() => HttpHelper.HTTPJsonGetNotToken(Api.BaseUrlJiePou + "nowhere")));
    }

    [Fact]
    public void A_bundle_is_fetched_once_and_serves_when_the_server_is_gone()
    {
        using var server = new RunningServer();
        string folder = server.World.Folders.Writable + "/models/";
        var found = new List<string?>();
        // The first round fills the folder; the rounds with "500" and "silence" must then be
        // served from the saved file, since address and file name stay the same.
        foreach (string fault in new[] { "", "500", "silence" })
        {
            Load("Yoga_ShangZhi", fault);
        }

        // The bundle is there but has no asset of this name, so the callback must still come, with
        // null.
        Load("nothing", "");
        Assert.Equal(["yes", "yes", "yes", null], found);

        void Load(string asset, string fault)
        {
            if (fault.Length > 0)
            {
                server.Ask("trial/fault?kind=" + fault);
            }

            // Counted before the request is posted, so the wait below ends with this load's own
            // callback, even if that one brings null.
            int before = found.Count;
            server.World.Posts.Add(() => HttpHelper.GetAssetBundleAndSave(
                Api.BaseUrlJiePou + "models/Yoga_ShangZhi.ab", asset, template => found.Add(template is null ? null : "yes"), folder, "Yoga_ShangZhi.ab"));
            server.Until(() => found.Count > before, asset);
        }
    }

    [Theory]
    [InlineData(true, "cutmode_h")]
    [InlineData(false, "cutmode_v")]
    public void The_hint_of_a_tool_comes_in_the_form_of_the_window(bool isLandscape, string expected)
    {
        using var server = new RunningServer();
        ITemplate? hint = null;
        // Posted ahead of the download, so the paths are defined before the hint is saved below
        // the writable folder.
        server.World.Posts.Add(() => new SceneObject().Add<PublicData>().DefinePath());
        server.World.Posts.Add(() => KeltoGifTool.DownLoadKeltoGif(Api.BaseUrlJiePou + "guide/cutmode.keltogif", isLandscape, template => hint = template));
        server.Until(() => hint is not null, "the hint");
        // One downloaded file holds both forms, and isLandscape picks the asset. The suffix is cut
        // off because a made copy may carry it in its name.
        Assert.Equal(expected, hint!.Make(null).Name.Replace("(Clone)", ""));
        Assert.True(File.Exists(server.World.Folders.Writable + "/keltoGif/cutmode.keltogif"));
    }

    [Fact]
    public void Two_bundles_at_once_do_not_spoil_each_other()
    {
        using var server = new RunningServer();
        int found = 0;
        // All three loads start within one posted action, so they overlap. They share the address
        // but save under different names.
        server.World.Posts.Add(() =>
        {
            foreach (string name in new[] { "a.ab", "b.ab", "c.ab" })
            {
                // A failure adds 100, so it can't pass for a success: two good loads and a bad one
                // give 102, not 3.
                HttpHelper.GetAssetBundleAndSave(
                    Api.BaseUrlJiePou + "models/Yoga_ShangZhi.ab", "Yoga_ShangZhi", template => found += template is null ? 100 : 1,
                    server.World.Folders.Writable + "/models/", name);
            }
        });
        server.Until(() => found >= 3, "the bundles");
        Assert.Equal(3, found);
    }

    [Fact]
    public void A_signed_search_answers_in_cipher()
    {
        using var server = new RunningServer();
        string? answer = null;
        // The error callback stores a text too, which ends the wait; parsing that text then fails
        // the test.
        server.World.Posts.Add(() => HttpTool.HttpGetWithHeaderToken_AES(
            new CorvalisUrl().SearchResult, new() { ["keyword"] = "骨", ["sceneType"] = "Model", ["page"] = 1 }, text => answer = text, _ => answer = ""));
        server.Until(() => answer is not null);
        // Two layers are opened here: the answer is JSON whose "result" is cipher text, and that
        // decrypts to a JSON array.
        JsonArray results = JsonNode.Parse(HttpTool.Decrypt(JsonNode.Parse(answer!)!["result"]!.ToString()))!.AsArray();
        Assert.NotEmpty(results);
        Assert.All(results, result => Assert.Contains("骨", result!["res_name"]!.ToString()));
    }

    [Fact]
    public void The_offline_copy_outlives_a_broken_answer()
    {
        using var server = new RunningServer();
        string url = Api.BaseUrlJiePou + "v1/app/member/getAllIdentity";
        // The order matters: the first load, without a fault, leaves the copy that the three
        // failing ones fall back on.
        int[] counts = [Load(), Load("broken"), Load("silence"), Load("500")];

        Assert.Equal([6, 6, 6, 6], counts);
        Assert.Empty(Directory.GetFiles(server.World.Folders.Writable, "getAllIdentity*"));

        int Load(string? fault = null)
        {
            if (fault is not null)
            {
                server.Ask("trial/fault?kind=" + fault);
            }

            // Fresh and null for each load, so the wait can't be satisfied by the list of the load
            // before.
            List<Identity>? list = null;
            Tick.StartRoutineInvoke(HttpHelper.IELoadJsonByHttp<Identity>(url, (List<Identity> loaded) => list = loaded));
            server.Until(() => list is not null);
            return list!.Count;
        }
    }

    [Theory]
    [InlineData("file://", true)]
    [InlineData("", true)]
    [InlineData("/nowhere", false)]
    public void A_picture_upload_always_calls_back(string start, bool isStored)
    {
        using var server = new RunningServer();
        string path = Path.Combine(server.World.Folders.Temporary, "picture.png");
        File.WriteAllBytes(path, [1, 2, 3]);
        string? url = null;
        Tick.StartRoutineInvoke(HttpHelper.UploadImg(start + path, text => url = text));
        server.Until(() => url is not null);

        Assert.Equal(isStored, url!.StartsWith("http://kelto.localhost/uploads/"));
    }

    /// <summary>
    /// Gives the loaded rows a type to be read into; the test looks at their number alone.
    /// </summary>
    private sealed class Identity
    {
        public string identityTitle { get; set; } = "";
    }
}
