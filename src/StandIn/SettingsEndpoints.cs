namespace Kelto.StandIn;

/// <summary>The settings that follow a member from device to device.</summary>
internal static class SettingsEndpoints
{
    public static void Map(WebApplication app, Sample sample)
    {
        Kept<ByMember<string>> kept = sample.Drawer.Keep("settings", () => new ByMember<string>());
        app.OnGet("/v1/app/mbconfig/info", sample.ForMember((ask, member) =>
        {
            string? configParams = kept.Look(all => all.GetValueOrDefault(Key(ask, member)));
            return Answer.Ok(new { mbConfig = configParams is null ? null : new { configParams } });
        }));
        app.OnPost("/v1/app/mbconfig/addOrUpdate", sample.ForMember((ask, member) =>
        {
            kept.Change(all => all[Key(ask, member)] = ask["configParams"]);
            return Answer.Ok();
        }));
    }

    private static string Key(Ask ask, Member member) => $"{member.mbId}/{ask["business"]}";
}
