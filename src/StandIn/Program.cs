using Kelto.StandIn;

// The sample server: answers the API and serves files for a build that has no server of its own.
//   Kelto.StandIn --content FOLDER [--data FOLDER] [--port N] [--with-parent] [--on-trial]
// Without a data folder nothing is kept. With a parent it ends when its standard input does. On trial it also answers
// what only tests ask for. The addresses that it prints hold secrets, without which nobody gets an answer: the first one
// for everything, the second one for files and pages only.
string? Value(string name) => Array.IndexOf(args, name) is >= 0 and int at && at + 1 < args.Length ? args[at + 1] : null;

string content = Value("--content") ?? Path.Combine(AppContext.BaseDirectory, "content");
(string secret, string open) = (Doorkeeper.NewSecret(), Doorkeeper.NewSecret());
await using WebApplication server = SampleServer.Build(
    content, Value("--data"), int.Parse(Value("--port") ?? "0", null), secret, open, args.Contains("--on-trial"));
await server.StartAsync();
Console.WriteLine($"listening {server.Urls.First()}/{secret}/ {server.Urls.First()}/{open}/");
if (args.Contains("--with-parent"))
{
    _ = Task.Run(async () =>
    {
        while (await Console.In.ReadLineAsync() is not null)
        {
        }

        await server.StopAsync();
    });
}

await server.WaitForShutdownAsync();
