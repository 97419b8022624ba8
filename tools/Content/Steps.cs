/*
 * Sets out how the installed content is put together: a Step joins a name, the paths that decide
 * whether it is made anew, and the method that makes it. Steps know of each other through paths
 * alone. One that uses another's result names that step's stamp, or a file it wrote under
 * artifacts, and stands after it in the list. The last part of a stamp's path is the step's name,
 * so "artifacts/stamps/built in" belongs to "built in", and renaming a step means changing the
 * paths that name it.
 */
using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>
/// One part of the installed content: made anew only when one of its sources has changed. Sources are
/// files or folders of the repository, the step's own code among them.
/// </summary>
/// <param name="Name">Also the name of its stamp.</param>
/// <param name="Sources">Paths from the repository's root.</param>
/// <param name="Build">Gets the repository's root and the folder to write into.</param>
public sealed record Step(string Name, string[] Sources, Action<string, string> Build);

/// <summary>The steps in their order; a later one may read what an earlier one wrote.</summary>
public static class Steps
{
    /// <summary>
    /// Shared by the database and three steps that go with it: body names, directories and served
    /// tables, so that a change renews them together. A folder counts as a whole: a change to
    /// SportFilms.cs in tools/Content/Rows renews them too, though it has a step of its own. The
    /// list of sections stands here because SectionRows reads it. This field must stay above All:
    /// static fields are set in the order of the text, and All would otherwise spread a null and
    /// fail.
    /// </summary>
    private static readonly string[] databaseSources = ["content/rows", "content/body", "artifacts/content/" + MadeParts.File, "artifacts/body/acupoints.tsv", "artifacts/body/sections.tsv", "content/AppConfig", "content/ui/SceneNames", .. Exercise.Sources, "artifacts/stamps/body Exercises", "tools/Content/Rows", "tools/Content/Portraits"];

    /// <summary>
    /// The place in the list matters where one step reads what another wrote. "sections" writes the
    /// list that the database rows need, "served tables" opens the finished database, and "guides"
    /// follows both "body" and "built in". A new step goes below those it reads from and names
    /// their stamps, or it would keep old results when they change. It also names code it borrows
    /// from elsewhere: "sonograms" lists SectionCut.cs, which lies with the sections, and "films"
    /// the Study folder, whose films and pictures it uses.
    /// </summary>
    public static Step[] All { get; } =
    [
        new("plain", ["content/ui", "content/server", "content/Exam", "content/GameData.txt", "tools/Content/PlainFiles.cs", "Directory.Packages.props"], PlainFiles.Copy),
        new("configuration", ["content/AppConfig", "content/config", "tools/Content/ConfigArchive.cs"], ConfigArchive.Build),
        new("texts", ["content/texts", "tools/Content/Texts"], TextTables.Build),
        SurfaceStep.Step,
        Flesh.Step,
        new("body", BodyStep.Sources, BodyStep.Build),
        .. BodyContent.Steps,
        new("sections", [SurfaceStep.Stamp, "content/body/sections.tsv", "tools/Content/Sections"], SectionPictures.Build),
        new("sonograms", [SurfaceStep.Stamp, "content/body/probes.tsv", "tools/Content/Body/Kinds/Probes", "tools/Content/Sections/SectionCut.cs", "tools/Content/Ultrasound/Sonograms.cs", "tools/Content/Ultrasound/Echoes.cs", "tools/Content/Ultrasound/SoftOutline.cs", "tools/Content/Ultrasound/Grain.cs"], Sonograms.Build),
        new("acupoint films", ["content/rows/acupoint-films.tsv", "content/body/acupoints.tsv", "tools/Content/Rows/AcupointFilms.cs", "tools/Content/Study/Slide.cs"], AcupointFilms.Build),
        new("sample model file", ["artifacts/stamps/body", "tools/Content/SampleModelFile.cs"], SampleModelFile.Build),
        new("model pictures", ["artifacts/stamps/body", "artifacts/stamps/body WomansBody", "content/rows/nouns.tsv", "tools/Content/Portraits"], ModelPictures.Build),
        new("trigger pictures", ["artifacts/stamps/body TriggerPoints", "content/rows/tables/trigger_submodel.tsv", "tools/Content/Portraits"], TriggerPictures.Build),
        new("probe films", ["artifacts/stamps/body Probes", "artifacts/stamps/body", "content/rows/tables/kevr_jg_tantou_info.tsv", "content/rows/tables/kevr_jg_muscle_tantou.tsv", "tools/Content/Ultrasound/ProbeFilms.cs", "tools/Content/Portraits"], ProbeFilms.Build),
        new("landmark pictures", ["artifacts/stamps/body Landmarks", "artifacts/stamps/body", "tools/Content/Portraits"], LandmarkPictures.Build),
        new("themes", ["content/themes", "tools/Content/Texts"], ThemeFiles.Build),
        new("database", databaseSources, ContentDatabase.Build),
        new("body names", ["artifacts/stamps/plain", .. databaseSources], BodyWords.Build),
        new("directories", databaseSources, DirectoryLists.Build),
        new("served tables", databaseSources, ServedTables.Build),
        new("built in", ["content/builtin", "content/body/list.tsv", "tools/Content/PlainFiles.cs", "tools/Content/Rows/CutFaces.cs"], CutFaces.Build),
        new("guides", ["artifacts/stamps/body", "artifacts/stamps/built in", "tools/Content/Guides"], CutGuide.Build),
        new("sample record", ["tools/Content/Voices/SampleRecord.cs", "tools/Content/Voices/VoiceFile.cs"], SampleRecord.Build),
        new("needles", ["artifacts/stamps/built in", "tools/Content/Body/Kinds/Acupuncture/PracticeNeedles.cs"], PracticeNeedles.Build),
        new("pose record", ["tools/Content/Rows/PoseRecord.cs"], PoseRecord.Build),
        new("pose film", ["tools/Content/Rows/PoseRecord.cs", "tools/Content/Rows/PoseFilm.cs", "tools/Content/Rows/FrontFigure.cs"], PoseFilm.Build),
        new("films", ["content/rows/sport-films.tsv", "artifacts/stamps/body", "tools/Content/Rows/SportFilms.cs", "tools/Content/Study"], SportFilms.Build),
        new("study", ["artifacts/stamps/body", .. StudyContent.Records, "content/rows/nouns.tsv", "content/body/acupoints.tsv", "content/body/meridians.tsv", "content/ui/Pictures", "tools/Content/Study", "tools/Content/Portraits"], StudyContent.Build),
        new("practice", [PracticeChoice.Chapters, PointAdvice.Courses, PracticeChoice.Points, "content/body/meridians.tsv", "tools/Content/PracticeChoice.cs", "tools/Content/Needling.cs", "tools/Content/PointAdvice.cs"], PracticeChoice.Build),
        new("homes", ["artifacts/stamps/study", "content/server/data/homes.json", "tools/Content/Homes"], HomeContent.Build),
        new("training voices", ["content/server/data/actions.json", "tools/Content/Voices"], TrainingVoices.Build),
        new("exercises", ["content/server/data/actions.json", "tools/Content/Exercises"], ExerciseFilms.Build),
        new("courseware", ["content/courseware", "artifacts/stamps/body", "tools/Content/Courseware", "tools/Content/Study"], SampleCourseware.Build),
        new("pictures", ["content/server/files", "tools/Content/ServedPictures.cs"], ServedPictures.Build),
    ];
}
