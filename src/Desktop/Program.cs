using Kelto.Engine;

namespace Kelto.Desktop;

public static class Program
{
    public static int Main(string[] arguments)
    {
        if (arguments.Contains("--help"))
        {
            Console.WriteLine(AppOptions.Usage);
            return 0;
        }

        if (AppOptions.Parse(arguments) is not { } options)
        {
            Console.Error.WriteLine(AppOptions.Usage);
            return 2;
        }

        try
        {
            using var data = new DataFolder(options.DataFolder);
            using var app = new App(options);
            app.Run();
            return 0;
        }
        catch (InvalidOperationException problem)
        {
            Console.Error.WriteLine(problem.Message);
            AppWindow.Tell("Kelto", problem.Message); // most people start it without a console
            return 1;
        }
    }
}
