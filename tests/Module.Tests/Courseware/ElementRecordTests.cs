/*
 * Checks how a page element writes its own record back into the slide's XML, and how the steps
 * recorded on it are sorted and numbered.
 */
using System.Xml.Linq;
using Kelto.Module.Courseware;

namespace Kelto.Module.Tests;

public sealed class ElementRecordTests
{
    /// <summary>Sounds are written anew, pictures keep the rest. Without a span of its own an element stays to the end of the page.</summary>
    [Theory]
    [InlineData(false, """<Image id="4" Filename="a.png" x="7" appearTime="2" endTime="30" />""")]
    [InlineData(true, """<Audio id="4" Filename="a.png" appearTime="2" endTime="30" />""")]
    public void TimesAreWrittenBackIntoThePage(bool isSound, string expected)
    {
        // Both times are 2, so the element has no span; the expected endTime of 30 then comes from
        // the slide's totalTime.
        Module.Courseware.BaseController element = isSound
            ? new AudioController { currentAe = new AudioElement { id = 4, fileName = "a.png", appearTime = 2, endTime = 2 } }
            : new ImageController { ie = new ImageElement { id = 4, appearTime = 2, endTime = 2 } };
        XElement page = XElement.Parse("""
            <Slide totalTime="30">
              <Images><Image id="4" shapeId="9" Filename="a.png" x="7" /></Images>
              <Audios><Audio id="4" shapeId="9" Filename="old" x="7" /></Audios>
            </Slide>
            """);
        // For the sound, "old" gives way to a.png and x goes, while the picture keeps its x. Both
        // lose their shapeId.
        element.QuicklyComeIntoBowl(page);
        Assert.Equal(expected, page.Descendants(isSound ? "Audio" : "Image").Single().ToString());
    }

    [Fact]
    public void RecordedStepsAreNumberedInTheirOrder()
    {
        var image = new ImageController { ie = new ImageElement { aniList = [Step(7), Step(3), Step(5)] } };
        image.DoSort();
        // Step gives waittime the same value as the id, so it still shows the order after DoSort
        // has overwritten the ids with 0, 1 and 2.
        Assert.Equal([3, 5, 7], image.ie.aniList.Select(step => step.waittime));
        Assert.Equal([0, 1, 2], image.ie.aniList.Select(step => step.id));
    }

    private static PPTAnimation Step(int id) => new() { id = id, waittime = id };
}
