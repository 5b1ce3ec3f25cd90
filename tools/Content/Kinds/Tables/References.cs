namespace Korvanta.ContentBuilder.Tables;

static class References
{
    public static void Check(RecordXml records, Faults faults) { }
}
