using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>A micro-course.</summary>
public sealed class WkItem(JsonNode? json)
{
    public int id { get; } = json.NumberOf("id");
    public string name { get; } = json.TextOf("name");
    public string lecturerName { get; } = json.TextOf("lecturerName");

    /// <summary>The lecturer's title, in one line.</summary>
    public string lecturerBriefIntroduction { get; } = json.TextOf("lecturerBriefIntroduction");
    public string lecturerIntroduction { get; } = json.TextOf("lecturerIntroduction");
    public string lecturerHeadUrl { get; } = json.TextOf("lecturerHeadUrl");
    public string appVersions { get; } = json.TextOf("appVersions");
    public int sort { get; } = json.NumberOf("sort");
    public string wkBriefIntroduction { get; } = StringUtils.isNull(json.TextOf("wkBriefIntroduction")) ? "" : json.TextOf("wkBriefIntroduction");
    public string wkIntroduction { get; } = json.TextOf("wkIntroduction");
    public string status { get; } = json.TextOf("status");
    public string icon { get; } = json.TextOf("icon");
    public string thumbnailImage { get; } = json.TextOf("thumbnailImage");
    public string courseDetails { get; } = json.TextOf("courseDetails");
    public int salesVolume { get; } = json.NumberOf("salesVolume");
    public string peopleSuitble { get; } = json.TextOf("peopleSuitble");

    /// <summary>The number of lessons.</summary>
    public int courseHour { get; } = json.NumberOf("courseHour");
    public int chapterNum { get; } = json.NumberOf("chapterNum");
    public bool isNew { get; } = json.TextOf("isNew") is { Length: > 0 } text && !text.Equals("false", StringComparison.OrdinalIgnoreCase);

    /// <summary>The subject, by which the lists are sorted.</summary>
    public string wkType { get; } = json.TextOf("wkType");

    /// <summary>As it stands in the answer; see <see cref="Learners"/>.</summary>
    public string studyNumber { get; } = (json as JsonObject)?["studyNumber"]?.ToJsonString() ?? "";
    public string probationVideo { get; } = json.TextOf("probationVideo");
    public string organization { get; } = json.TextOf("organization");
    public int isHot { get; } = json.NumberOf("isHot");
    public string tagIds { get; } = json.TextOf("tagIds");
    public string labelA { get; } = json.TextOf("labelA");
    public string groupQrCode { get; } = json.TextOf("groupQrCode");
    public string groupQrCodeZaviru { get; } = json.TextOf("groupQrCodeZaviru");

    public string Lecturer => $"{lecturerName}·{lecturerBriefIntroduction}";

    public string Lessons => $"{courseHour}课";

    /// <summary>How many have learned it; empty when that isn't known.</summary>
    public string Learners => StringUtils.isNull(studyNumber.Trim('"')) ? "" : studyNumber.Trim('"') + "人已学";
}

/// <summary>Where the member has stopped. Pages hand it on as text, which reads back to the same record.</summary>
public sealed class WkHistoryItem(JsonNode? json)
{
    public int courseId { get; } = json.NumberOf("courseId");
    public string id { get; } = json.TextOf("id");
    public int chapterId { get; } = json.NumberOf("chapterId");
    public string icon { get; } = json.TextOf("icon");
    public string name { get; } = json.TextOf("name");

    /// <summary>The place that was reached, in the unit of the duration.</summary>
    public int percent { get; } = json.NumberOf("percent");
    public int totalDuration { get; } = json.NumberOf("totalDuration");
    public string title { get; } = json.TextOf("title");
    public string updateTime { get; } = json.TextOf("updateTime");
    public List<WkChapterItem> children { get; } = [];

    /// <summary>0 to 1.</summary>
    public float Share => totalDuration > 0 ? (float)percent / totalDuration : 0;
}

/// <summary>A chapter of a course, or a lesson in it.</summary>
public sealed class WkChapterItem
{
    public WkChapterItem(JsonNode? json)
    {
        chapterId = json.NumberOf("chapterId");
        title = json.TextOf("title");
        chapterParentId = json.NumberOf("chapterParentId");
        courseId = json.NumberOf("courseId");
        sectionId = json.NumberOf("sectionId");
        contentUrl = json.TextOf("contentUrl");
        createTime = json.TextOf("createTime");
        updateTime = json.TextOf("updateTime");
        sort = json.NumberOf("sort");
        description = json.TextOf("description");
        appId = json.TextOf("appId");
        totalDuration = json.NumberOf("totalDuration");
        percent = json.TextOf("percent");
        children = ReadAll(json.ListOf("children"));
    }

    public int chapterId { get; }

    /// <summary>The place in the list that holds the record, from 1.</summary>
    public int titleSort { get; private set; }
    public string title { get; }
    public int chapterParentId { get; }
    public int courseId { get; }
    public int sectionId { get; }
    public string contentUrl { get; }
    public string createTime { get; }
    public string updateTime { get; }
    public int sort { get; }
    public string description { get; }
    public string appId { get; }

    /// <summary>In seconds.</summary>
    public int totalDuration { get; }
    public string percent { get; set; }
    public List<WkChapterItem> children { get; }

    public static List<WkChapterItem> ReadAll(JsonArray records) =>
        [.. records.Select((record, i) => new WkChapterItem(record) { titleSort = i + 1 })];
}

/// <summary>A banner above the courses; it opens one of them.</summary>
public sealed class WkBannerItem(JsonNode? json)
{
    public int id { get; } = json.NumberOf("id");
    public string picUrl { get; } = json.TextOf("picUrl");
    public string padPicUrl { get; } = json.TextOf("padPicUrl");
}
