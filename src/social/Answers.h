#pragma once
#include "engine/Json.h"
#include <string>
#include <vector>

// What the player answered, as the backend wants it: {"question_id": 1, "option_id": ["3", "5"], "answer_text": ""}. The
// options are empty for an answer in words.
inline Value AnswerTo(const char* key, int question, Value options, std::string text = {})
{
    return Table{{key, question}, {"option_id", std::move(options)}, {"answer_text", std::move(text)}};
}

// The form in which both calls send answers: {"answers": "[...]"}.
inline Table Upload(const Value& answers) { return {{"answers", WriteJson(answers)}}; }
