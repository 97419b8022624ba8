/*
 * Clicks three entries of the about page and checks that the one with an address opens it, while
 * the other two open nothing.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class AboutPageTests
{
    [Fact]
    public void EntriesOpenTheirAddressesAndNothingWithoutOne()
    {
        using var program = new RunningProgram();
        List<string> opened = [];
        const string site = "http://127.0.0.1:9/";
        program.World.Single<WebDoor>().Stand(ServerAddresses.LocalHost, Task.FromResult(new Uri(site)));
        program.Post(() =>
        {
            // Stands in for the opening of an address, so that it is noted and no browser starts.
            SystemServices.Current.OpenAddress = asked =>
            {
                opened.Add(asked);
                return true;
            };
            var page = new AboutAsSceneFunciton(new AboutAsScene());
            page.clickCell("countApp", "");
            page.clickCell("beian", ""); // the configuration names no register
            // Clicked last, so that by the time its address is noted the two entries before it
            // have had their turn.
            page.clickCell("web", "");
        });
        program.Until(() => opened.Count > 0, "the site");
        Assert.Equal([site], opened);
    }
}
