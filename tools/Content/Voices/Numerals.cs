namespace Kelto.Content;

/// <summary>Numbers below a hundred and one as syllables with tones.</summary>
public static class Numerals
{
    private static readonly string[] digits = ["ling2", "yi1", "er4", "san1", "si4", "wu3", "liu4", "qi1", "ba1", "jiu3"];

    public static string Of(int number) => number switch
    {
        100 => "yi4 bai3",
        < 10 => digits[number],
        < 20 => number == 10 ? "shi2" : $"shi2 {digits[number - 10]}",
        _ => $"{digits[number / 10]} shi2" + (number % 10 == 0 ? "" : $" {digits[number % 10]}"),
    };

    /// <summary>Before a word that counts, two sounds different.</summary>
    public static string Of(int number, string unit) => $"{(number == 2 ? "liang3" : Of(number))} {unit}";
}
