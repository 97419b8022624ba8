/*
 * Checks the order in which an ElementAnimationGroup starts, ends and hides its animations, and
 * how a trigger is read from XML. Probe replaces the real effect by writing each step into the
 * list seen, which all probes of a test share, so a single list shows the order across them. Time
 * passes only when a test runs frames, and an animation ends only when the test calls Complete or
 * a click or Skip cuts it short.
 */
using System.Collections;
using System.Xml.Serialization;
using Kelto.Engine;
using Kelto.Module.Courseware;

namespace Kelto.Module.Tests;

public sealed class ElementAnimationTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> seen = [];

    public ElementAnimationTests() => Tick.Initialize(new SceneObject("Global"));

    public void Dispose() => world.Dispose();

    [Fact]
    public void AClickSetsOffOneGroupAndThoseAfterOthersWait()
    {
        var group = new ElementAnimationGroup();
        Probe after = Make(3, EnumAnimationTrigger.AFTER_PREVIOUS);
        Probe with = Make(2, EnumAnimationTrigger.WITH_PREVIOUS);
        Probe first = Make(1, EnumAnimationTrigger.ON_PAGE_CLICK);
        // Queued backwards on purpose: they are still played by id, 1 before 2 before 3.
        group.EnQueue([after, with, first]);
        world.Frame.RunMany(3);
        Assert.Empty(seen);
        Assert.True(group.PlayOnClick());
        world.Frame.RunMany(3);
        // Number 3 has not started although both routines have run out, because the end of the
        // routine does not count as completion; that takes Complete.
        Assert.Equal(["1 plays", "2 plays"], seen);
        first.Complete();
        with.Complete();
        world.Frame.RunMany(4);
        Assert.Equal("3 plays", seen[^1]);
    }

    [Fact]
    public void AnotherClickEndsWhatRunsAndHidesWhatWasToGoWithIt()
    {
        var group = new ElementAnimationGroup();
        group.EnQueue(
        [
            Make(1, EnumAnimationTrigger.WITH_PREVIOUS, EnumAfterAnimationType.HideOnNextMouseClick),
            Make(2, EnumAnimationTrigger.AFTER_PREVIOUS, EnumAfterAnimationType.HideAfterAnimation),
            Make(3, EnumAnimationTrigger.ON_PAGE_CLICK, EnumAfterAnimationType.HideOnNextMouseClick),
        ]);
        Assert.Equal(["1 plays"], seen); // needs no click
        Assert.True(group.PlayOnClick());
        // The click first settles the old group: 1 is cut short, and 2 goes to its end state
        // without having played and hides at once, as its type asks. Then 1 hides because of the
        // click, and only after that does 3 start.
        Assert.Equal(["1 plays", "1 stands", "2 stands", "2 hides", "1 hides", "3 plays"], seen);
        // Nothing is left to play, but 3 still has to hide, so the click counts as used; the next
        // one finds nothing and returns false.
        Assert.True(group.PlayOnClick()); // hides the last one
        Assert.False(group.PlayOnClick());
    }

    [Fact]
    public void APlayedAnimationTellsItsEndOnce()
    {
        Probe animation = Make(1, EnumAnimationTrigger.ON_PAGE_CLICK);
        animation.SetOnComplete(() => seen.Add("told"));
        animation.Play();
        animation.Complete();
        world.Frame.RunMany(2);
        // Once complete, the animation ignores Skip: neither "1 stands" nor a second "told" may
        // appear.
        animation.Skip();
        Assert.Equal(["1 plays", "told"], seen);
    }

    /// <summary>An element of its own comes before the attribute; a text that names nothing is no trigger.</summary>
    [Theory]
    [InlineData("""<XmlAnimation type="AFTER_PREVIOUS" />""", EnumAnimationTrigger.AFTER_PREVIOUS)]
    [InlineData("""<XmlAnimation type="after_previous" />""", EnumAnimationTrigger.NONE)]
    [InlineData("""<XmlAnimation type="AFTER_PREVIOUS"><trigger>WITH_PREVIOUS</trigger></XmlAnimation>""", EnumAnimationTrigger.WITH_PREVIOUS)]
    public void TheTriggerIsReadFromTheFile(string xml, EnumAnimationTrigger expected)
    {
        var read = (XmlAnimation)new XmlSerializer(typeof(XmlAnimation)).Deserialize(new StringReader(xml))!;
        Assert.Equal(expected, read.trigger);
        // Invalid goes with the trigger alone here: it is true just when the trigger is NONE.
        Assert.Equal(expected == EnumAnimationTrigger.NONE, read.Invalid);
    }

    /// <summary>
    /// Hands the test's own list to the probe, so its entries land beside those of the others.
    /// </summary>
    private Probe Make(int id, EnumAnimationTrigger trigger, EnumAfterAnimationType after = EnumAfterAnimationType.DoNotDim) =>
        new(new XmlAnimation { id = id, trigger = trigger, afterAnimationType = after }, seen);

    private sealed class Probe(XmlAnimation record, List<string> seen) : BaseElementAnimation(record)
    {
        protected override IEnumerator ExecuteRoutine()
        {
            seen.Add($"{ID} plays");
            // Ends without calling Complete, which leaves the moment of completion to the test.
            yield break;
        }

        protected override void OnSkip() => seen.Add($"{ID} stands");

        protected override void OnHide() => seen.Add($"{ID} hides");
    }
}
