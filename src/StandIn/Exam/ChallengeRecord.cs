namespace Kelto.StandIn;

/// <summary>What a member has reached in the challenge. Stages are known by their numbers.</summary>
internal sealed class ChallengeRecord : IHeir<ChallengeRecord>
{
    public int stamina = 5;
    public int points;
    public int rightInRow;
    public int rightCount;
    public int newBests;
    public int passesAfterLoss;
    public int fastestPass = int.MaxValue;
    public Dictionary<int, int> best = [];
    public Dictionary<int, int> stars = [];
    public Dictionary<int, int> correct = [];
    public HashSet<int> lost = [];
    public List<ChallengeEntry> ledger = [];
    public Dictionary<int, string> achieved = [];

    /// <summary>Two careers don't add up: the member's stays unless it has never begun.</summary>
    public ChallengeRecord? With(ChallengeRecord guests) => ledger.Count + correct.Count + lost.Count == 0 ? guests : null;

    /// <param name="change">Points never fall below none.</param>
    public void Book(string description, int change)
    {
        points = Math.Max(points + change, 0);
        ledger.Insert(0, new ChallengeEntry
        {
            description = description, addTime = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss}", type = change > 0 ? 1 : 2, score = Math.Abs(change),
        });
    }
}

/// <summary>A line of the ledger.</summary>
internal sealed class ChallengeEntry
{
    public string description = "";
    public string addTime = "";
    public int type;
    public int score;
}
