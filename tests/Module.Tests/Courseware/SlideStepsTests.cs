/*
 * Checks which step of a page comes at a given time or on a click: steps are handed over in any
 * order, come by id, and count their wait from the step before.
 */
using Kelto.Module.Courseware;

namespace Kelto.Module.Tests;

public sealed class SlideStepsTests
{
    [Fact]
    public void StepsWaitForTheirTimeOrForAClickInTheOrderOfTheirIds()
    {
        var steps = new SlideSteps(
        [
            new PPTAnimation { id = 5, type = PPTActionType.Mixed, waittime = 3 },
            new PPTAnimation { id = 1, type = PPTActionType.noClick, waittime = 2 },
            new PPTAnimation { id = 3, type = PPTActionType.Clicked },
        ]);
        Assert.Null(steps.Due(1.9f));
        Assert.Null(steps.Clicked(1.9f));
        Assert.Equal(1, steps.Due(2)?.id);
        Assert.Null(steps.Due(100));
        Assert.Equal(3, steps.Clicked(50)?.id);
        // Step 3 came at 50, so step 5 with its wait of 3 would be due at 53. A click may take
        // this Mixed step sooner.
        Assert.Null(steps.Due(52));
        Assert.Equal(5, steps.Clicked(52)?.id);
        Assert.True(steps.IsAtEnd);
    }

    /// <summary>"Next" in the menu waits for nothing, but the steps after it do.</summary>
    [Fact]
    public void TheMenuTakesTheNextStepWhateverItWaitsFor()
    {
        var steps = new SlideSteps(
        [
            new PPTAnimation { id = 1, type = PPTActionType.noClick, waittime = 20 },
            new PPTAnimation { id = 2, type = PPTActionType.noClick, waittime = 2 },
        ]);
        Assert.Null(steps.Clicked(1));
        Assert.Equal(1, steps.Next(1)?.id);
        // Step 2 waits 2 from the moment when step 1 was taken, at 1, so it is due at 3.
        Assert.Null(steps.Due(2));
        Assert.Equal(2, steps.Due(3)?.id);
    }
}
