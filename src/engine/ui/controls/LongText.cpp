/*
 * Feeds a recycling list with the paragraphs of one text, acting as both the list and its data
 * source; a new text only asks for a reload, which measures each paragraph and fills the cells in
 * view.
 */
#include "engine/ui/controls/LongText.h"

#include "core/text/Strings.h"
#include "engine/ui/text/UiText.h"

namespace Quenlo::Engine {

void LongText::SetText(std::string_view text) {
    paragraphs = Split(text, "\n\n", EmptyParts::Drop);
    SetDataSource(this);
}

float LongText::GetCellViewSize(int dataIndex) {
    // The template itself serves as the ruler, so measuring makes no cells.
    const Ref<UiText> ruler = paragraphTemplate->GetOwner().GetComponent<UiText>();
    ruler->SetText(paragraphs.at(dataIndex));
    return ruler->GetPreferredLength(Vertical);
}

Ref<ListCell> LongText::GetCellView(RecyclingList& list, int dataIndex) {
    const Ref<ListCell> cell = list.TakeCell(paragraphTemplate);
    cell->GetOwner().GetComponent<UiText>()->SetText(paragraphs.at(dataIndex));
    return cell;
}

void LongText::Describe(FieldTable<LongText>& table) {
    table.Field("text", &LongText::initialText);
    table.Field("paragraph", &LongText::paragraphTemplate).Required();
}

} // namespace Quenlo::Engine
