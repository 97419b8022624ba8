using System.Text.Json.Nodes;

namespace Kelto.Module.Tests;

public class SavedMarkTests
{
    [Fact]
    public void A_members_marks_are_kept_changed_and_deleted_and_nobody_else_sees_them()
    {
        using var server = new RunningServer();
        string owner = Register(server, "13820465678");
        string other = Register(server, "13820465679");
        JsonNode Ask(string token, string path, string? body = null) =>
            JsonNode.Parse(server.Ask($"v2/app/marker/{path}{(path.Contains('?') ? '&' : '?')}token={token}", body))!;
        JsonArray List(string token, FolderType folder) =>
            Ask(token, $"allPageList?folderType={folder}&page=1&limit=20")["page"]!["list"]!.AsArray();

        var mark = new MarkerEntity { title = "胸部", note = "\"深层\"", KevrNoun = new kevr_noun { submodelList = """{"A":-1}""" } };
        JsonObject body = JsonNode.Parse(JsonHelper.Write(mark))!.AsObject();
        body["folderType"] = nameof(FolderType.Note);
        string number = Ask(owner, "save", body.ToJsonString())["result"]!["mkNo"]!.ToString();
        Ask(owner, "update", $$"""{"mkNo":"{{number}}","title":"胸部深层"}""");

        Assert.Equal("胸部深层", Assert.Single(List(owner, FolderType.Note))!["title"]!.ToString());
        Assert.Empty(List(owner, FolderType.Atlast));
        MarkerEntity read = JsonHelper.Read<MarkerEntity>(Ask(owner, "info?mkNo=" + number)["marker"]!.ToJsonString())!;
        Assert.Equal((mark.note, mark.KevrNoun.submodelList), (read.note, read.KevrNoun!.submodelList));

        Assert.Null(Ask(other, "info?mkNo=" + number)["marker"]);
        Ask(other, "delete?mkNo=" + number);
        Assert.Single(List(owner, FolderType.Note));
        Ask(owner, "delete?mkNo=" + number);
        Assert.Empty(List(owner, FolderType.Note));
    }

    [Fact]
    public void The_sample_member_has_labels_in_two_poses_and_a_drawing_whose_pictures_are_there()
    {
        using var server = new RunningServer();
        string token = JsonNode.Parse(server.Ask(
            "v1/app/member/codeLogin", """{"tell":"13900000001","mbTell":"13900000001","tellAndEmail":"13900000001","code":"123456"}"""))!["token"]!.ToString();
        MarkerEntity Only(FolderType folder)
        {
            JsonNode page = JsonNode.Parse(server.Ask($"v2/app/marker/allPageList?folderType={folder}&page=1&limit=20&token={token}"))!;
            JsonNode row = Assert.Single(page["page"]!["list"]!.AsArray())!;
            JsonNode answer = JsonNode.Parse(server.Ask($"v2/app/marker/info?mkNo={row["mkNo"]}&token={token}"))!;
            return JsonHelper.Read<MarkerEntity>(answer["marker"]!.ToJsonString())!;
        }

        (MarkerEntity labels, MarkerEntity drawing) = (Only(FolderType.Atlast), Only(FolderType.Note));

        Assert.Equal(2, labels.markerViews.Count);
        Assert.All(labels.markerViews.SelectMany(view => view.markerViewLabelList), label =>
        {
            Assert.NotNull(MarkLabelItem.locationParams.Read(label.ballCameraParams));
            Assert.Contains($"\"{label.smName}\"", labels.KevrNoun!.submodelList);
        });
        Assert.All([labels.iconUrl, drawing.iconUrl, Assert.Single(drawing.markerDraws).iconUrl], address =>
            Assert.DoesNotContain("404", server.Ask(new Uri(address).AbsolutePath.TrimStart('/'))[..20]));
    }

    /// <summary>From a server or a courseware, whose pictures the next saving would send.</summary>
    [Fact]
    public void A_record_that_is_read_leads_to_no_file_of_this_device()
    {
        var mark = new MarkerEntity
        {
            markerImgs = [new() { localurl = "/home/me/diary.png" }, new() { url = "http://pictures/1.png", localurl = "1.png" }],
            markerDraws = [new() { loacalImgUrl = "/home/me/diary.png" }],
        };
        MarkerEntity read = JsonHelper.Read<ShotItem>(JsonHelper.Write(new ShotItem { MarkerEntity = mark }))!.MarkerEntity!;
        Assert.Equal("http://pictures/1.png", Assert.Single(read.markerImgs).url);
        Assert.Empty(read.markerDraws);
        Assert.Equal(2, mark.markerImgs.Count); // what was just added waits for its address
    }

    private static string Register(RunningServer server, string phone) => JsonNode.Parse(server.Ask(
        "v7/app/member/register",
        $$"""{"mbTell":"{{phone}}","tellAndEmail":"{{phone}}","smsCode":"123456","code":"123456","mbPassword":"abc12345","password":"abc12345"}"""))!["token"]!.ToString();
}
