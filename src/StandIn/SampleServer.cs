using System.Text.RegularExpressions;

namespace Kelto.StandIn;

/// <summary>
/// Puts the server together. Each family of endpoints is one file with a <c>Map</c>; a new one is added to
/// the list in <see cref="MapFamilies"/>.
/// </summary>
public static partial class SampleServer
{
    private const long LargestUpload = 64 * 1024 * 1024;

    /// <param name="content">What is installed with the program.</param>
    /// <param name="data">Where accounts and records are kept; nothing is without it.</param>
    /// <param name="port">0 for any free one.</param>
    /// <param name="secret">The first part of every path that is answered; empty lets anybody in.</param>
    /// <param name="open">The same for files and pages only, which other programs show; empty for no such paths.</param>
    /// <param name="isOnTrial">Also answers what only tests ask for.</param>
    public static WebApplication Build(string content, string? data, int port = 0, string secret = "", string open = "", bool isOnTrial = false)
    {
        WebApplicationBuilder builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls($"http://127.0.0.1:{port}");
        builder.WebHost.ConfigureKestrel(options => options.Limits.MaxRequestBodySize = LargestUpload);
        WebApplication app = builder.Build();

        var drawer = new Drawer(data);
        var sample = new Sample(content, data, drawer, new Members(drawer));
        sample.Members.Know(() => HomeworkEndpoints.Accounts(sample));
        var trials = new Trials(drawer);
        app.Use(CollapseSlashes);
        app.Use(new Doorkeeper(secret, open, isOnTrial).Check);
        app.Use(Doorkeeper.RefuseUnclear);
        app.Use(trials.Watch);
        app.UseRouting();
        app.Use(Doorkeeper.KeepToFiles);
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
        var actions = new ActionLibrary(sample);
        ActionEndpoints.Map(app, sample, actions);
        RecordEndpoints.Map(app, sample, PlanEndpoints.Map(app, sample, actions));
        AssistantEndpoints.Map(app, sample);
        var movements = new Movements(sample, actions);
        MovementEndpoints.Map(app, movements);
        ModuleTrees.Map(app, actions, movements);
        ContentTeamEndpoints.Map(app, sample);
        ReportEndpoints.Map(app, sample);
        PageEndpoints.Map(app, sample);
        CatalogueEndpoints.Map(app, sample);
        AcupunctureEndpoints.Map(app, sample);
        CourseEndpoints.Map(app, sample);
        HomeEndpoints.Map(app, sample);
        MarkEndpoints.Map(app, sample);
        SlideMarkEndpoints.Map(app, sample);
        CaptureEndpoints.Map(app, sample);
        ExerciseEndpoints.Map(app, sample);
        TextbookEndpoints.Map(app, sample);
        PracticeEndpoints.Map(app, sample);
        ChallengeEndpoints.Map(app, sample);
        HomeworkEndpoints.Map(app, sample);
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
