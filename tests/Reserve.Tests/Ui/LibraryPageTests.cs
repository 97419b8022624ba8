/*
 * Builds two sample pages, the roll view and the menu list, over an open body model and checks
 * that three grouped views with a height stand on each. Creation runs inside body.Do, and sizes
 * are read after body.Rest.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public sealed class LibraryPageTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASamplePageStandsOverTheModel(bool isPractice)
    {
        using var body = new OpenBody();
        EmptyView page = null!;
        body.Do(() =>
        {
            LibraryPage function = isPractice
                ? new RollViewFunctionFunction(body.View, FunctionID.RollViewFunctionFunction, true)
                : new MenuListViewFunction(body.View, FunctionID.MenuListViewFunction, true);
            // Page is read after both calls, in this order.
            function.Start();
            function.UiInstanceAfter();
            page = function.Page;
        });
        body.Rest();
        UiObject[] views = [.. page.Children.Where(view => view.Group is not null)];
        Assert.Equal(3, views.Length);
        Assert.All(views, view => Assert.True(view.Height > 0));
    }
}
