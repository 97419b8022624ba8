namespace Kelto.Desktop;

public static class Program
{
    public static int Main(string[] arguments)
    {
        if (AppOptions.Parse(arguments) is not { } options)
        {
            Console.Error.WriteLine(AppOptions.Usage);
            return 2;
        }

        try
        {
            using var app = new App(options);
            app.Run();
            return 0;
        }
        catch (InvalidOperationException problem)
        {
            Console.Error.WriteLine(problem.Message);
            return 1;
        }
    }
}
