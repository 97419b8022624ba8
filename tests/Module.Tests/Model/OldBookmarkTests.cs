/*
 * Checks how a bookmark of the old form becomes a mark. MarkOf puts title, content number, pose
 * and part states into a MarkerEntity, and allMarkCompress.Read takes the packed markData apart
 * again, so the test covers writing and reading together.
 */
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class OldBookmarkTests
{
    [Fact]
    public void An_old_bookmark_becomes_a_mark_that_restores_its_view()
    {
        using var world = new World();
        var old = new BookMarkEntity
        {
            Bookmark = new bookmark { name = "胸部", appid = "TEST" },
            Mark3D = JsonSerializer.Deserialize<Mark3D>("""
                {"camera_Params":"{\"axis_pos\":{\"x\":0,\"y\":0,\"z\":-4.5},\"axis_scale\":{\"x\":2,\"y\":2,\"z\":2}}",
                 "mms":[{"name":"A","isActive":false},{"name":"B","isActive":true,"isTrans":true,"pos":{"x":1,"y":2,"z":3}}]}
                """),
        };
        MarkerEntity mark = MarkConvertController.MarkOf(old);
        allMarkCompress view = allMarkCompress.Read(mark.markData)!;
        Assert.Equal(("胸部", "TEST", 2), (mark.title, mark.nounNo, view.touch_Params.axis_scale.x));
        // An inactive part is packed as 0,0,0,0. An active, translucent one becomes 1,0,0,1, and
        // its position goes along in Loc.
        Assert.Equal(["A 0,0,0,0", "B 1,0,0,1"], view.mdatas.Select(part => $"{part.N} {part.T}"));
        Assert.Equal(2, view.mdatas[1].Loc!.y);

        // The pose is a JSON text inside the JSON. If it can't be read, the conversion still
        // yields a mark, with scale 1 in place of the 2 above.
        old.Mark3D!.camera_Params = "broken";
        Assert.Equal(1, allMarkCompress.Read(MarkConvertController.MarkOf(old).markData)!.touch_Params.axis_scale.x);
    }
}
