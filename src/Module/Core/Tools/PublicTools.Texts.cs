using System.Globalization;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The helpers of the whole module. This file: vectors, times and lists as texts.</summary>
public static partial class PublicTools
{
    private sealed class Samples
    {
        public double Started { get; set; }

        public double Sampled { get; set; }

        public string Label { get; set; } = "";
    }

    private static Samples Kept => World.Current.Single<Samples>();

    /// <summary>Reads "(x, y, z)", with or without brackets; what doesn't read gives zero.</summary>
    public static Vector3 Str2Vector3(string? text) => Guarded(text, Parse);

    public static Vector2 Str2Vector2(string? text) => Guarded(text, given =>
    {
        float[] numbers = Numbers(given, 2);
        return new Vector2(numbers[0], numbers[1]);
    });

    /// <summary>As <see cref="Str2Vector3"/>, but what doesn't read is an error.</summary>
    public static Vector3 Parse(string text)
    {
        float[] numbers = Numbers(text, 3);
        return new Vector3(numbers[0], numbers[1], numbers[2]);
    }

    public static string Vector32Str(float x, float y, float z, string format) =>
        $"({x.ToString(format)},{y.ToString(format)},{z.ToString(format)})";

    public static string Vector22Str(float x, float y, string format) => $"({x.ToString(format)},{y.ToString(format)})";

    public static string Vector22Str(Vector3 vector, string format) => Vector22Str(vector.X, vector.Y, format);

    public static Vector3 vector2Vecotor(vector3 record) => new(record.x, record.y, record.z);

    public static vector3 Vector2vecotor(Vector3 vector) => new(vector);

    public static string GetTimeStamp() => DateTime.Now.ToString("yyyMMddhhmmssfff");

    public static long GetTimeStamp(bool inSeconds)
    {
        TimeSpan since = DateTime.UtcNow - TimeConstants.Utc1970;
        return (long)Math.Round(inSeconds ? since.TotalSeconds : since.TotalMilliseconds);
    }

    public static string getTime(string pattern) => DateTime.Now.ToString(pattern);

    public static string GetUpdateTime() => DataTimeToString(DateTime.Now);

    public static string DataTimeToString(DateTime dateTime) => dateTime.ToString("yyyy-MM-dd HH:mm:ss");

    public static DateTime StringToDataTime(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture);

    public static int GetSubSeconds(DateTime start, DateTime end) => (int)Math.Abs((end - start).TotalSeconds);

    public static int GetSubMinutes(DateTime start, DateTime end) => (int)Math.Abs((end - start).TotalMinutes);

    public static int GetSubHours(DateTime start, DateTime end) => (int)Math.Abs((end - start).TotalHours);

    public static int GetSubDays(DateTime start, DateTime end) => (int)Math.Abs((end - start).TotalDays);

    public static void StartTime() => Kept.Started = World.Current.Clock.RealTime;

    /// <summary>Logs the milliseconds since <see cref="StartTime"/>.</summary>
    public static void StartToEndTimeLength(string title) =>
        kelto_log.error_log($"{title}: reTime - rsTime:{Since(Kept.Started)}------");

    public static void SetTimeSample(string label) =>
        (Kept.Sampled, Kept.Label) = (World.Current.Clock.RealTime, label);

    public static void GetTimeSample() =>
        kelto_log.kelto_write_log($"{Kept.Label}  ---------- load time :{Since(Kept.Sampled)}");

    public static bool ListStringContains(IEnumerable<string> list1, IEnumerable<string> list2) => list2.All(list1.Contains);

    /// <summary>Whether all of the second occur in the first and both are equally long; repeats are not paired.</summary>
    public static bool ListStringEqual(ICollection<string> list1, ICollection<string> list2) =>
        list1.Count == list2.Count && ListStringContains(list1, list2);

    public static void ListStringRemove(IList<string> parent, IEnumerable<string> son)
    {
        foreach (string item in son)
        {
            parent.Remove(item);
        }
    }

    public static string ListStringToSubModelList(IEnumerable<string> names) =>
        $"{{{string.Join(',', names.Select(name => name + ":-1"))}}}";

    public static List<string> ReturnSplitArray(string? text, char separator) =>
        string.IsNullOrEmpty(text) ? [] : [.. text.Split(separator)];

    private static long Since(double time) => (long)((World.Current.Clock.RealTime - time) * 1000);

    private static T Guarded<T>(string? text, Func<string, T> read)
        where T : struct
    {
        if (string.IsNullOrEmpty(text))
        {
            return default;
        }

        try
        {
            return read(text);
        }
        catch (Exception failure) when (failure is FormatException or IndexOutOfRangeException)
        {
            kelto_log.kelto_write_log(failure.StackTrace);
            return default;
        }
    }

    private static float[] Numbers(string text, int count)
    {
        string[] pieces = text.Replace("(", "").Replace(")", "").Split(',');
        var numbers = new float[count];
        for (int i = 0; i < count; i++)
        {
            numbers[i] = float.Parse(pieces[i], CultureInfo.InvariantCulture);
        }

        return numbers;
    }
}
