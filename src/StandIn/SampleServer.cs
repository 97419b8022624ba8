using System.Text.RegularExpressions;

namespace Kelto.StandIn;

/// <summary>
/// Puts the server together. Each family of endpoints is one file with a <c>Map</c>; a new one is added to
/// the list in <see cref="MapFamilies"/>.
/// </summary>
public static partial class SampleServer
{
    private const long LargestUpload = 64 * 1024 * 1024;

    public static WebApplication Build(string content, string? data, int port = 0)
    {
        WebApplicationBuilder builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls($"http://127.0.0.1:{port}");
        builder.WebHost.ConfigureKestrel(options => options.Limits.MaxRequestBodySize = LargestUpload);
        WebApplication app = builder.Build();

        var drawer = new Drawer(data);
        var sample = new Sample(content, data, drawer, new Members(drawer));
        var trials = new Trials(drawer);
        app.Use(RefuseOtherSites);
        app.Use(RefuseUnclearBodies);
        app.Use(CollapseSlashes);
        app.Use(trials.Watch);
        app.UseRouting();
        trials.Map(app);
        MapFamilies(app, sample);
        ServedFiles.Map(app, sample);
        if (data is null)
        {
            app.Lifetime.ApplicationStopped.Register(() => Directory.Delete(sample.Uploads, recursive: true));
        }

        return app;
    }

    private static void MapFamilies(WebApplication app, Sample sample)
    {
        LoginEndpoints.Map(app, sample);
        AccountEndpoints.Map(app, sample);
        CodeEndpoints.Map(app, sample);
        SocialEndpoints.Map(app, sample);
        MessageEndpoints.Map(app, sample);
        UploadEndpoints.Map(app, sample);
        SettingsEndpoints.Map(app, sample);
        UpdateEndpoints.Map(app, sample);
        SearchEndpoints.Map(app, sample);
        ContentTeamEndpoints.Map(app, sample);
        PlanEndpoints.Map(app, sample);
        RecordEndpoints.Map(app, sample);
        ReportEndpoints.Map(app, sample);
        PageEndpoints.Map(app, sample);
    }

    /// <summary>A page in the user's browser must not reach the accounts that are kept here.</summary>
    private static Task RefuseOtherSites(HttpContext context, RequestDelegate next)
    {
        if (context.Request.Headers["Sec-Fetch-Site"] == "cross-site")
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return Task.CompletedTask;
        }

        return next(context);
    }

    /// <summary>As ordinary servers do, so that a client's fault shows here and not only there.</summary>
    private static Task RefuseUnclearBodies(HttpContext context, RequestDelegate next)
    {
        if (context.Request.Headers.ContentType.Count > 1)
        {
            context.Response.StatusCode = StatusCodes.Status415UnsupportedMediaType;
            return Task.CompletedTask;
        }

        return next(context);
    }

    /// <summary>Addresses are joined from parts that both bring a slash.</summary>
    private static Task CollapseSlashes(HttpContext context, RequestDelegate next)
    {
        context.Request.Path = Slashes().Replace(context.Request.Path.Value ?? "/", "/");
        return next(context);
    }

    [GeneratedRegex("/{2,}")]
    private static partial Regex Slashes();
}
